import {
  createAudioPlayer,
  setAudioModeAsync,
  setIsAudioActiveAsync,
  type AudioMode,
  type AudioSource,
} from 'expo-audio';
import {device} from '../device/device';

// A phone has one audio mode for the whole app, and on iOS a change of it ends a recording.

let voices = 0;

/** On iOS, what gives other apps the sound back also forbids this one every later sound, until it is allowed again. */
async function setMode(mode: Partial<AudioMode>) {
  await setAudioModeAsync(mode);
  if (device.os === 'ios') await setIsAudioActiveAsync(true);
}

/** Says whether a notice may sound: not into a voice message. */
export async function takeNoticeMode() {
  if (voices > 0) return false;
  await setMode({playsInSilentMode: false, interruptionMode: 'mixWithOthers', allowsRecording: false});
  return voices === 0;
}

/**
 * On iOS every player must keep the session: one that ended it would do so in the middle of a recording that has begun
 * meanwhile. On Android one that kept it would keep other apps' music silent after a voice message.
 */
export const makePlayer = (source: AudioSource) =>
  createAudioPlayer(source, {keepAudioSessionActive: device.os === 'ios'});

/** The user has asked for this sound, so it plays on a silent phone too, and music pauses for it. */
export function holdVoiceMode(allowsRecording: boolean) {
  voices++;
  let isHeld = true;
  const ready = setMode({playsInSilentMode: true, interruptionMode: 'doNotMix', allowsRecording});
  return {
    ready,
    release() {
      if (!isHeld) return;
      isHeld = false;
      voices--;
      // Other apps' music goes on now, unless the next voice has begun right after this one.
      ready
        .finally(() => (voices === 0 && device.os === 'ios' ? setIsAudioActiveAsync(false) : undefined))
        .catch(() => {});
    },
  };
}
