import type {Album} from '../album.types';

export const album: Album = {save: jest.fn(async () => {})};
