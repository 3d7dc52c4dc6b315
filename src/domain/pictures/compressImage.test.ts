import {DeviceInfo} from '@/core/basics/deviceInfo';
import {pictureFit} from '@/platform/media/pictureFit';
import {resizePicture} from '@/platform/media/resizePicture';
import {compressImageByQuality, picturePart} from './compressImage';

const MB = 1_048_576;
const box = 3 * DeviceInfo.deviceWidth;
const path = 'file:///cache/photo.png';

beforeEach(() => jest.mocked(resizePicture).mockReset().mockResolvedValue('file:///cache/small.jpg'));

test.each([
  [{}, undefined],
  [{size: MB}, undefined],
  [{size: 2 * MB}, {width: box, height: box, quality: 0.5}],
  [
    {size: 3 * MB, width: box + 1, height: 9000},
    {width: box, quality: 0.33},
  ],
  [
    {size: 2 * MB, width: box, height: 9000},
    {width: box, quality: 0.4},
  ],
])('a picture of %j is resized by %j', async (picture, resizing) => {
  expect(await compressImageByQuality({path, ...picture}, 1)).toBe(resizing ? 'file:///cache/small.jpg' : path);
  expect(jest.mocked(resizePicture).mock.lastCall?.[1]).toEqual(resizing);
});

test('a picture that cannot be converted is uploaded as it is, under a name that every target sends alike', async () => {
  jest.mocked(resizePicture).mockRejectedValue(new Error('No picture'));
  const part = await picturePart({path, size: 2 * MB}, 'my proof 1.png');
  expect(part).toMatchObject({name: 'my_proof_1.png', type: 'multipart/form-data', size: path.length});
});

test.each([
  [
    {width: 400, isSquare: true},
    {originX: 200, width: 600},
    {width: 400, height: 400},
  ],
  [
    {width: 500, height: 150},
    {originX: 0, width: 1000},
    {width: 250, height: 150},
  ],
  [{width: 2000}, {originX: 0, width: 1000}, {width: 1000, height: 600}],
])('a picture of 1000 by 600 fitted to %j keeps %j at %j', (resizing, crop, size) => {
  expect(pictureFit({width: 1000, height: 600}, {...resizing, quality: 1})).toMatchObject({crop, size});
});
