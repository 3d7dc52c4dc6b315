import type {Samples} from './sample';

export const CHAT_SAMPLES = {} satisfies Samples;
