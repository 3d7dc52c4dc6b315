import type {HotUpdate} from '../hotUpdate.types';

export const hotUpdate: HotUpdate = {
  start: jest.fn(),
  check: jest.fn(async () => null),
  install: jest.fn(async () => false),
  running: jest.fn(async () => undefined),
};
