import {Toast} from '@/core/overlay/Toast';
import {pickPhotos} from '@/platform/media/pickPhotos';
import {reportError} from '@/platform/services/crashReports';
import {choosePictures} from './choosePictures';

test.each([
  ['camera', 'User rejected permissions', 'needs the camera'],
  ['album', 'Failed to read picked image', 'in the cloud'],
] as const)('a failure of the %s is told and reported', async (source, reason, told) => {
  const showError = jest.spyOn(Toast, 'showError').mockReturnValue();
  const error = new Error(reason);
  jest.mocked(pickPhotos).mockRejectedValue(error);
  expect(await choosePictures(source)).toEqual([]);
  expect(showError.mock.lastCall?.[0].title).toContain(told);
  expect(reportError).toHaveBeenCalledWith(error);
});
