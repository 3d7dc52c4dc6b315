/**
 * Gives what plays a built-in sound from its start, also when it is still playing. The sound loads at the first call.
 * A sound that cannot be loaded or played stays silent, and so does any on a phone that is set to silent. Music
 * that is playing goes on.
 */
export type SoundPlayer = (source: number) => () => void;
