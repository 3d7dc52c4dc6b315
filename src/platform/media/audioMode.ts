import {setAudioModeAsync, setIsAudioActiveAsync} from 'expo-audio';
import {device} from '../device/device';

// A phone has one audio mode for the whole app, and on iOS a change of it ends a recording.

let voices = 0;

/** Says whether a notice may sound: not into a voice message. */
export async function takeNoticeMode() {
  if (voices > 0) return false;
  await setAudioModeAsync({playsInSilentMode: false, interruptionMode: 'mixWithOthers', allowsRecording: false});
  return voices === 0;
}

/**
 * The user has asked for this sound, so it plays on a silent phone too, and music pauses for it. On iOS every player must
 * keep the session: one that ended it would do so in the middle of a recording that has begun meanwhile.
 */
export function holdVoiceMode(allowsRecording: boolean) {
  voices++;
  let isHeld = true;
  const ready = setAudioModeAsync({playsInSilentMode: true, interruptionMode: 'doNotMix', allowsRecording});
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
