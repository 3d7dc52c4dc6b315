import {createAudioPlayer, setAudioModeAsync, setIsAudioActiveAsync, type AudioPlayerOptions} from 'expo-audio';
import {device} from '../device/device';
import {holdVoiceMode} from './audioMode';
import type * as Sound from './sound';
import type * as Voice from './voice';

jest.mock('expo-audio', () => ({
  AudioQuality: {},
  IOSOutputFormat: {},
  createAudioPlayer: jest.fn(),
  setAudioModeAsync: jest.fn(async () => {}),
  setIsAudioActiveAsync: jest.fn(async () => {}),
}));

const {soundPlayer} = jest.requireActual<typeof Sound>('./sound');
const {voice} = jest.requireActual<typeof Voice>('./voice');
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

/**
 * As on an iPhone, a player that doesn't keep the session ends it for all when it stops, a recorder among them. Once the
 * app has ended it, nothing plays until the app allows it again.
 */
function pretendSession() {
  const end = jest.fn<void, []>();
  let isAllowed = true;
  jest.mocked(setIsAudioActiveAsync).mockImplementation(async (isActive) => {
    isAllowed = isActive;
    if (!isActive) end();
  });
  const makePlayer = jest.fn((_source: unknown, options?: AudioPlayerOptions) => ({
    play() {
      if (isAllowed) play();
    },
    pause: () => options?.keepAudioSessionActive || end(),
    remove() {},
    release() {},
    seekTo: async () => {},
    addListener: () => ({remove() {}}),
  }));
  jest.mocked(createAudioPlayer, {shallow: true}).mockImplementation(makePlayer as jest.Mock);
  return end;
}

test('what still plays when a recording begins does not cut it off', async () => {
  const os = jest.replaceProperty(device, 'os', 'ios');
  const endSession = pretendSession();
  const ring = soundPlayer(1);
  ring();
  await settle();
  ring();
  await settle();
  const stop = voice.play('file:///cache/heard.m4a', () => {});
  await settle();
  stop();
  const recording = holdVoiceMode(true);
  await settle();
  expect(endSession).not.toHaveBeenCalled();
  recording.release();
  await settle();
  expect(endSession).toHaveBeenCalledTimes(1);
  os.restore();
});

test('after a voice message has given other apps the sound back, the next one and a notice are heard', async () => {
  const os = jest.replaceProperty(device, 'os', 'ios');
  const endSession = pretendSession();
  for (const playsSoFar of [1, 2]) {
    const stop = voice.play('file:///cache/heard.m4a', () => {});
    await settle();
    expect(play).toHaveBeenCalledTimes(playsSoFar);
    stop();
    await settle();
    expect(endSession).toHaveBeenCalledTimes(playsSoFar);
  }
  soundPlayer(1)();
  await settle();
  expect(play).toHaveBeenCalledTimes(3);
  os.restore();
});

test.each([
  ['ios', [[false]]],
  // There it would forbid the app every later sound.
  ['android', []],
] as const)('on %s, after the last voice, other apps are given the sound back by %j', async (os, calls) => {
  jest.replaceProperty(device, 'os', os);
  const [heard, last] = [holdVoiceMode(false), holdVoiceMode(true)];
  heard.release();
  await settle();
  expect(setIsAudioActiveAsync).not.toHaveBeenCalledWith(false);
  last.release();
  await settle();
  expect(jest.mocked(setIsAudioActiveAsync).mock.calls.filter(([isActive]) => !isActive)).toEqual(calls);
  jest.restoreAllMocks();
});
