import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {Image, type ImageProps} from 'expo-image';
import {StyleSheet} from 'react-native';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {OverlayHost} from '@/core/overlay/OverlayHost';
import {Toast} from '@/core/overlay/Toast';
import {album} from '@/platform/media/album';
import {files} from '@/platform/storage/files';
import {ImageViewer} from './ImageViewer';

const saved: string[] = [];
const downloads = new Map<unknown, (response: Response) => void>();

beforeAll(() => {
  jest.useFakeTimers({now: new Date(2024, 0, 31, 14, 0, 0)});
  jest.spyOn(globalThis, 'fetch').mockImplementation((url) => new Promise((answer) => downloads.set(url, answer)));
  jest.mocked(album.save).mockImplementation(async (path) => void saved.push(await files.readBase64(path)));
});
beforeEach(() => {
  saved.length = 0;
  render(viewer(false), {wrapper: OverlayHost});
});

const viewer = (modalVisible: boolean, imageData?: string) => (
  <ImageViewer modalVisible={modalVisible} imageData={imageData} close={() => {}} />
);

async function show(imageData: string) {
  screen.rerender(viewer(false));
  screen.rerender(viewer(true, imageData));
  await act(async () => {});
}

const answer = (url: string, text: string, status = 200) =>
  act(async () => downloads.get(url)?.(new Response(text, {status})));

async function save() {
  act(() => void Toast.hidden());
  jest.advanceTimersByTime(1000);
  await act(async () => fireEvent.press(screen.getByRole('button', {name: 'Save'})));
}

test('data and paths that happen to hold "http" are not downloaded', async () => {
  await files.writeBase64('chat/http.png', 'QUJD');
  for (const source of ['data:image/png;base64,http', 'chat/http.png']) {
    await show(source);
    await save();
  }
  expect(saved).toEqual(['http', 'QUJD']);
  expect(screen.getByText('Successful')).toBeOnTheScreen();
  const path = jest.mocked(album.save).mock.lastCall?.[0] ?? '';
  expect(path).toMatch(/^202401311400\d\dmodal\.png$/);
  expect(await files.exists(path)).toBe(false);
});

test('an earlier picture is never saved in the place of one that is late or has failed', async () => {
  await show('data:image/png;base64,QUJD');
  await show('https://a.example/slow.jpg');
  await show('https://a.example/missing.jpg');
  await save();
  await answer('https://a.example/slow.jpg', 'slow');
  await answer('https://a.example/missing.jpg', 'Not found', 404);
  await save();
  expect(saved).toEqual([]);

  await show('https://a.example/proof.jpg?sig=1');
  screen.rerender(viewer(true, 'data:image/png;base64,QUJD'));
  await answer('https://a.example/proof.jpg?sig=1', 'proof');
  await save();
  expect(saved).toEqual([btoa('proof')]);
});

test('the user is told when the album refuses, and the phone keeps no copy', async () => {
  jest.mocked(album.save).mockRejectedValueOnce(new Error('No permission'));
  await show('data:image/png;base64,QUJD');
  await save();
  expect(screen.getByText('Save Failed')).toBeOnTheScreen();
  expect(await files.exists(jest.mocked(album.save).mock.lastCall?.[0] ?? '')).toBe(false);
});

test('Android may scale down a picture that is too large to be drawn, and shows it in its own proportions', async () => {
  await show('data:image/png;base64,QUJD');
  const picture = (): {props: ImageProps} => screen.UNSAFE_getByType(Image);
  // With another fit, the library would scale each picture down to the size of the screen.
  expect(picture().props).toMatchObject({contentFit: 'fill', allowDownscaling: true});
  const source = {url: '', width: 8000, height: 4000, mediaType: null};
  act(() => picture().props.onLoad?.({cacheType: 'none', source}));
  const {deviceWidth, deviceHeight, navH} = DeviceInfo;
  const transform = [{scaleX: 1}, {scaleY: deviceWidth / 2 / (deviceHeight - navH - 50)}];
  expect(StyleSheet.flatten(picture().props.style)).toMatchObject({transform});
});
