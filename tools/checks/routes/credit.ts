import type {Samples} from './sample';

export const CREDIT_SAMPLES = {} satisfies Samples;
