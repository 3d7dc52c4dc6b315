import {AudioModule, createAudioPlayer, setAudioModeAsync, type AudioPlayerOptions} from 'expo-audio';
import {device} from '../device/device';
import {holdVoiceMode} from './audioMode';
import type * as Sound from './sound';
import type * as Voice from './voice';

jest.mock('expo-audio', () => ({
  AudioModule: {AudioRecorder: jest.fn()},
  AudioQuality: {},
  IOSOutputFormat: {},
  createAudioPlayer: jest.fn(),
  setAudioModeAsync: jest.fn(async () => {}),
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
 * Whose the phone's sound is, as the library keeps it on both systems: 100 ms after a player has gone, other apps get it back
 * and an iPhone's session is over, unless a player keeps it or a recorder already runs.
 */
function pretendSession() {
  const session = {isOurs: false, isRecording: false};
  const keepers = new Set<object>();
  const makePlayer = (_source: unknown, options?: AudioPlayerOptions) => {
    const player = {
      play() {
        session.isOurs = true;
        if (options?.keepAudioSessionActive) keepers.add(player);
      },
      release() {
        keepers.delete(player);
        setTimeout(() => (session.isOurs &&= keepers.size > 0 || session.isRecording), 100);
      },
      addListener: () => ({remove() {}}),
    };
    return player;
  };
  const recorder = {
    uri: 'file:///cache/said.m4a',
    async prepareToRecordAsync() {
      session.isOurs = true;
      await new Promise((ready) => setTimeout(ready, 150));
    },
    record: () => (session.isRecording = session.isOurs),
    stop: async () => void (session.isRecording = false),
    release() {},
  };
  jest.mocked(createAudioPlayer, {shallow: true}).mockImplementation(makePlayer as jest.Mock);
  jest.mocked(AudioModule.AudioRecorder, {shallow: true}).mockImplementation(jest.fn().mockReturnValue(recorder));
  /** Android's half then pauses what plays, and gives the sound back unless a player keeps it. */
  const putAway = () => (session.isOurs &&= keepers.size > 0);
  return {session, putAway};
}

test('a recording that begins as a voice message ends has the sound to itself until its own end', async () => {
  jest.useFakeTimers();
  const {session} = pretendSession();
  const stop = voice.play('file:///cache/heard.m4a', () => {});
  await jest.advanceTimersByTimeAsync(0);
  stop();
  const recording = voice.record();
  await jest.advanceTimersByTimeAsync(1000);
  expect(session).toEqual({isOurs: true, isRecording: true});

  const end = await recording;
  expect(await end()).toBe('file:///cache/said.m4a');
  await jest.advanceTimersByTimeAsync(100);
  expect(session).toEqual({isOurs: false, isRecording: false});
  jest.useRealTimers();
});

test('on Android, music goes on while the app is away amid a voice message', async () => {
  const os = jest.replaceProperty(device, 'os', 'android');
  const {session, putAway} = pretendSession();
  const stop = voice.play('file:///cache/heard.m4a', () => {});
  await settle();
  expect(session.isOurs).toBe(true);
  putAway();
  expect(session.isOurs).toBe(false);
  stop();
  os.restore();
});
