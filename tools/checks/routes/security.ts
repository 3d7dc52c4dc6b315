import type {Samples} from './sample';

export const SECURITY_SAMPLES = {} satisfies Samples;
