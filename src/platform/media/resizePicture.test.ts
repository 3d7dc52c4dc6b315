import type * as Resizer from './resizePicture';

type Size = {width: number; height: number};
type Bounds = {maxWidth?: number; maxHeight?: number};

const mockPhone = {photo: {width: 8160, height: 6120}, decoded: 0};

jest.mock('expo-image-manipulator', () => ({
  SaveFormat: {},
  ImageManipulator: {
    manipulate(_path: string, {maxWidth = 1e6, maxHeight = 1e6}: Bounds = {}) {
      if (![maxWidth, maxHeight].every(Number.isInteger)) throw new Error('The phone takes whole numbers only');
      const {width, height} = mockPhone.photo;
      const scale = Math.min(1, maxWidth / width, maxHeight / height);
      let size = {width: Math.round(width * scale), height: Math.round(height * scale)};
      mockPhone.decoded = size.width * size.height;
      const to = (next: Size) => {
        size = {width: next.width, height: next.height};
        return context;
      };
      const release = () => {};
      const saveAsync = async () => ({uri: `${size.width} × ${size.height}`});
      const context = {crop: to, resize: to, release, renderAsync: async () => ({...size, release, saveAsync})};
      return context;
    },
  },
}));

const {resizePicture} = jest.requireActual<typeof Resizer>('./resizePicture');

test.each([
  [{width: 1200}, '1200 × 900'],
  [{width: 97.5}, '98 × 74'],
  [{width: 800, height: 562.5}, '750 × 563'],
  [{width: 400, isSquare: true}, '400 × 400'],
])('a photo of 50 megapixels is made small by %j without being decoded whole', async (resizing, size) => {
  expect(await resizePicture('file:///photo.jpg', {...resizing, quality: 1})).toBe(size);
  expect(mockPhone.decoded).toBeLessThan(2_000_000);
});
