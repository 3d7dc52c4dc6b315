import type {Push} from '../push.types';

export const push: Push = {
  start: jest.fn(),
  clearNotifications: jest.fn(),
  onDeviceId: jest.fn(() => () => {}),
  onReceived: jest.fn(() => () => {}),
  onOpened: jest.fn(() => () => {}),
};
