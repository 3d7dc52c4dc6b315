import {createAudioPlayer, setAudioModeAsync, setIsAudioActiveAsync} from 'expo-audio';
import {device} from '../device/device';
import {holdVoiceMode} from './audioMode';
import type * as Sound from './sound';

jest.mock('expo-audio', () => ({
  createAudioPlayer: jest.fn(),
  setAudioModeAsync: jest.fn(async () => {}),
  setIsAudioActiveAsync: jest.fn(async () => {}),
}));

const {soundPlayer} = jest.requireActual<typeof Sound>('./sound');
const play = jest.fn();
const modes = () => jest.mocked(setAudioModeAsync).mock.calls.map(([mode]) => mode);
const settle = () => new Promise((resolve) => setImmediate(resolve));

beforeEach(() => {
  jest.clearAllMocks();
  jest.mocked(createAudioPlayer, {shallow: true}).mockImplementation(jest.fn().mockReturnValue({play}));
});

test('a notice after a voice message heeds the silent switch again, and lets music go on', async () => {
  holdVoiceMode(false).release();
  soundPlayer(1)();
  await settle();
  expect(modes()).toMatchObject([
    {playsInSilentMode: true},
    {playsInSilentMode: false, interruptionMode: 'mixWithOthers'},
  ]);
  expect(play).toHaveBeenCalledTimes(1);
});

test('a notice neither sounds into a recording nor changes its mode, which would end it', async () => {
  const [heard, recording] = [holdVoiceMode(false), holdVoiceMode(true)];
  heard.release();
  heard.release();
  soundPlayer(1)();
  await settle();
  recording.release();
  expect(modes().at(-1)).toMatchObject({allowsRecording: true});
  expect(play).not.toHaveBeenCalled();
});

test('a notice gives way to a recording that begins while its mode is being set', async () => {
  soundPlayer(1)();
  const recording = holdVoiceMode(true);
  await settle();
  recording.release();
  expect(play).not.toHaveBeenCalled();
});

test.each([
  ['ios', true, [[false]]],
  ['ios', false, []],
  // There it would forbid the app every later sound.
  ['android', true, []],
] as const)('on %s, after a recording (%s), other apps are given the sound back by %j', (os, isRecording, calls) => {
  jest.replaceProperty(device, 'os', os);
  const [heard, last] = [holdVoiceMode(isRecording), holdVoiceMode(isRecording)];
  heard.release();
  expect(setIsAudioActiveAsync).not.toHaveBeenCalled();
  last.release();
  expect(jest.mocked(setIsAudioActiveAsync).mock.calls).toEqual(calls);
  jest.restoreAllMocks();
});
