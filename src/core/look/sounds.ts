import dindong from '@assets/audio/dindong.wav';

/** The built-in sounds, as sources for a player. */
export const SOUNDS = {dindong};
