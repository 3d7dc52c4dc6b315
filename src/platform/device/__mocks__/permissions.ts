import type {Permissions} from '../permissions.types';

export const permissions: Permissions = {
  check: jest.fn(async () => 'authorized' as const),
  request: jest.fn(async () => 'authorized' as const),
  openSettings: jest.fn(async () => true),
};
