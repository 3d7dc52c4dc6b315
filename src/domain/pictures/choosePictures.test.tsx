import {Toast} from '@/core/overlay/Toast';
import {pickPhotos} from '@/platform/media/pickPhotos';
import {choosePictures} from './choosePictures';

test.each([
  ['camera', 'User rejected permissions', 'needs the camera'],
  ['album', 'Failed to read picked image', 'in the cloud'],
] as const)('a failure of the %s is told', async (source, reason, told) => {
  const showError = jest.spyOn(Toast, 'showError').mockReturnValue();
  jest.mocked(pickPhotos).mockRejectedValue(new Error(reason));
  expect(await choosePictures(source)).toEqual([]);
  expect(showError.mock.lastCall?.[0].title).toContain(told);
});
