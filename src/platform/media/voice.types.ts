/** Stops the microphone. Gives an address for `files.copy`, or nothing when there is no recording. Never rejects. */
export type EndRecording = () => Promise<string | undefined>;

export type Voice = {
  /** Rejects when there is no microphone to be had. A minute takes about 120 kB, which fits into one chat frame. */
  record(): Promise<EndRecording>;
  /** Gives what stops it. `ended` runs when it has played to its end or cannot be played, unless it was stopped. */
  play(address: string, ended: (hasFailed: boolean) => void): () => void;
};
