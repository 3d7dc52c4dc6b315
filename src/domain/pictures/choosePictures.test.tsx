import {Toast} from '@/core/overlay/Toast';
import {pickPhotos} from '@/platform/media/pickPhotos';
import {choosePictures} from './choosePictures';

test('an album that cannot fetch a picture from the cloud says so', async () => {
  const showError = jest.spyOn(Toast, 'showError').mockReturnValue();
  jest.mocked(pickPhotos).mockRejectedValue(new Error('Failed to read picked image'));
  expect([await choosePictures('camera'), showError.mock.calls]).toEqual([[], []]);
  expect(await choosePictures('album')).toEqual([]);
  expect(showError.mock.lastCall?.[0].title).toContain('in the cloud');
});
