import {scanFromURLAsync} from 'expo-camera';
import {toBuffer} from 'qrcode';
import sharp from 'sharp';
import type * as Reader from './readQrPicture';

const mockPicture = {png: new Uint8Array()};

jest.mock('expo-camera', () => ({scanFromURLAsync: jest.fn()}));
jest.mock('expo-file-system', () => ({
  File: class {
    bytes = async () => mockPicture.png;
  },
}));
jest.mock('expo-image-manipulator', () => {
  const picture = {saveAsync: async () => ({uri: 'file:///small.png'})};
  return {ImageManipulator: {manipulate: () => ({renderAsync: async () => picture})}, SaveFormat: {}};
});

const {QRreader} = jest.requireActual<typeof Reader>('./readQrPicture');
const TEXT = 'https://pay.example/?code=7';

test.each([
  ['with', 4],
  ['without', 3],
])('a phone whose own reader refuses reads the pixels of a picture %s transparency', async (_word, colours) => {
  const code = sharp(await toBuffer(TEXT, {width: 300}))
    .blur(0.8)
    .toColourspace('srgb');
  const png = await (colours === 4 ? code.ensureAlpha(0.9) : code.removeAlpha())
    .png({adaptiveFiltering: true})
    .toBuffer();
  expect((await sharp(png).metadata()).channels).toBe(colours);
  mockPicture.png = new Uint8Array(png);
  jest.mocked(scanFromURLAsync).mockRejectedValue(new Error('MLKit is not available on this device'));

  expect(await QRreader('file:///photo.jpg')).toBe(TEXT);
});
