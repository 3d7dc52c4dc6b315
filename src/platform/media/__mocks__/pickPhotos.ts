import type {PickOptions, Picture, PictureSource} from '../pictures.types';

export const pickPhotos = jest.fn(async (_source: PictureSource, _options?: PickOptions): Promise<Picture[]> => []);
