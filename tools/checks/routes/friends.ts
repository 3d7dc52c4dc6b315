import type {Samples} from './sample';

export const FRIENDS_SAMPLES = {} satisfies Samples;
