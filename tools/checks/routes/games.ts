import type {Samples} from './sample';

export const GAMES_SAMPLES = {} satisfies Samples;
