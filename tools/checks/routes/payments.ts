import type {Samples} from './sample';

export const PAYMENTS_SAMPLES = {} satisfies Samples;
