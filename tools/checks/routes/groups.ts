import type {Samples} from './sample';

export const GROUPS_SAMPLES = {} satisfies Samples;
