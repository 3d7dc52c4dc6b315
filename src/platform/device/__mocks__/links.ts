import type {Links} from '../links.types';

export const links: Links = {
  open: jest.fn(async () => {}),
  canOpen: jest.fn(async () => true),
  onAddress: jest.fn(() => () => {}),
  carriedOut: jest.fn(),
};
