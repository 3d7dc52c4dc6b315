import type {Samples} from './sample';

export const RED_PACKETS_SAMPLES = {} satisfies Samples;
