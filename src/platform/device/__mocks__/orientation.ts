import type {Orientation} from '../orientation.types';

export const orientation: Orientation = {
  lockPortrait: jest.fn(),
  lockLandscape: jest.fn(),
  unlock: jest.fn(),
  onChange: jest.fn(() => () => {}),
};
