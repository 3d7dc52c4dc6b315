/**
 * Gives what plays a built-in sound from its start, also when it is still playing. The sound loads at the first call.
 * A sound that cannot be loaded or played stays silent.
 */
export type SoundPlayer = (source: number) => () => void;
