import {DeviceInfo} from '@/core/basics/deviceInfo';
import {widestUpload} from '@/domain/pictures/compressImage';
import {resizePicture} from '@/platform/media/resizePicture';
import {keepPicture} from './chatPictures';

test.each([
  ['android', 'photo.jpg', widestUpload() + 1, true],
  ['android', 'photo.jpg', 800, true],
  ['android', 'IMG_1.HEIC', 800, true],
  ['android', 'moving.gif', 800, true],
  ['android', 'Code.PNG', 800, false],
  ['android', 'code.png', widestUpload() + 1, true],
  ['ios', 'code.png', 800, true],
] as const)('on %s, %s of %d points is written anew: %s', async (os, name, width, isRewritten) => {
  jest.replaceProperty(DeviceInfo, 'deviceOS', os);
  jest.mocked(resizePicture).mockClear();
  await keepPicture({path: `file:///cache/${name}`, name, width, height: 600});
  expect(resizePicture).toHaveBeenCalledTimes(Number(isRewritten));
});
