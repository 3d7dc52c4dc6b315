import {AudioModule, AudioQuality, IOSOutputFormat, type AudioPlayer, type RecordingOptions} from 'expo-audio';
import dindong from '@assets/audio/dindong.wav';
import {device} from '../device/device';
import {holdVoiceMode, makePlayer} from './audioMode';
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

/** Removed alone, a player would stay in memory. */
function discard(player: AudioPlayer) {
  player.pause();
  player.remove();
  player.release();
}

/** Android's recorder leaves other apps' music on, and records it. Only a player makes them pause, so one runs unheard. */
function pauseOtherApps() {
  if (device.os !== 'android') return () => {};
  const player = makePlayer(dindong);
  player.volume = 0;
  player.loop = true;
  player.play();
  return () => discard(player);
}

export const voice: Voice = {
  async record() {
    // The native half takes the settings of its own system at the top level.
    const recorder = new AudioModule.AudioRecorder({...SPEECH, ...SPEECH[device.os]});
    const mode = holdVoiceMode(true);
    let letOthersPlay = () => {};
    const release = () => {
      letOthersPlay();
      mode.release();
      recorder.release();
    };
    try {
      await mode.ready;
      letOthersPlay = pauseOtherApps();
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
        .catch(() => undefined)
        .finally(release);
  },

  play(address, ended) {
    const player = makePlayer({uri: address});
    const mode = holdVoiceMode(false);
    let isOver = false;
    const stop = () => {
      if (isOver) return;
      isOver = true;
      status.remove();
      discard(player);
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
