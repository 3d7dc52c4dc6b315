import type {Samples} from './sample';

export const WALLET_SAMPLES = {} satisfies Samples;
