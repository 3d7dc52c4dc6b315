import type {ResizePicture} from '../pictures.types';

export const resizePicture: ResizePicture = jest.fn(async (path) => path);
