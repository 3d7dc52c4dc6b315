import type {Voice} from '../voice.types';

export const voice: Voice = {
  record: jest.fn(async () => async () => 'file:///cache/recording.m4a'),
  play: jest.fn(() => () => {}),
};
