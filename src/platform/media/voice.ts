import {AudioModule, AudioQuality, createAudioPlayer, IOSOutputFormat, type RecordingOptions} from 'expo-audio';
import {device} from '../device/device';
import {reportError} from '../services/crashReports';
import {holdVoiceMode} from './audioMode';
import type {Voice} from './voice.types';

const SPEECH: RecordingOptions = {
  extension: '.m4a',
  sampleRate: 16_000,
  numberOfChannels: 1,
  bitRate: 16_000,
  android: {outputFormat: 'mpeg4', audioEncoder: 'aac'},
  ios: {outputFormat: IOSOutputFormat.MPEG4AAC, audioQuality: AudioQuality.MEDIUM},
  web: {},
};

/**
 * From the start of such a player until its release, other apps stay silent and an iPhone's audio session stays on. Else the
 * end of the player before it would end both a moment later.
 */
const KEEPS_SOUND = {keepAudioSessionActive: true};

export const voice: Voice = {
  async record() {
    // The native half takes the settings of its own system at the top level.
    const recorder = new AudioModule.AudioRecorder({...SPEECH, ...SPEECH[device.os]});
    const mode = holdVoiceMode(true);
    // A recorder does neither, and Android's takes in what other apps play. So a player without a source runs beside it.
    const keeper = createAudioPlayer(null, KEEPS_SOUND);
    const release = () => {
      keeper.release();
      mode.release();
      recorder.release();
    };
    try {
      await mode.ready;
      keeper.play();
      await recorder.prepareToRecordAsync();
      recorder.record();
    } catch (error) {
      release();
      throw error;
    }
    return () =>
      recorder
        .stop()
        .then(() => recorder.uri ?? undefined)
        .catch((error: unknown) => void reportError(error))
        .finally(release);
  },

  play(address, ended) {
    // Android would keep them silent also while the app is away and the message waits.
    const player = createAudioPlayer({uri: address}, device.os === 'ios' ? KEEPS_SOUND : {});
    const mode = holdVoiceMode(false);
    let isOver = false;
    const stop = () => {
      if (isOver) return;
      isOver = true;
      status.remove();
      player.release();
      mode.release();
    };
    const end = (hasFailed: boolean) => {
      if (isOver) return;
      stop();
      ended(hasFailed);
    };
    const status = player.addListener('playbackStatusUpdate', ({didJustFinish, error}) => {
      if (didJustFinish || error) end(Boolean(error));
    });
    mode.ready.then(() => isOver || player.play()).catch(() => end(true));
    return stop;
  },
};
