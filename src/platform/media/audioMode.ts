import {setAudioModeAsync} from 'expo-audio';

// A phone has one audio mode for the whole app, and on iOS a change of it ends a recording.

let voices = 0;

/** Says whether a notice may sound: not into a voice message. */
export async function takeNoticeMode() {
  if (voices > 0) return false;
  await setAudioModeAsync({playsInSilentMode: false, interruptionMode: 'mixWithOthers', allowsRecording: false});
  return voices === 0;
}

/** The user has asked for this sound, so it plays on a silent phone too, and music pauses for it. */
export function holdVoiceMode(allowsRecording: boolean) {
  voices++;
  let isHeld = true;
  return {
    ready: setAudioModeAsync({playsInSilentMode: true, interruptionMode: 'doNotMix', allowsRecording}),
    release() {
      if (isHeld) voices--;
      isHeld = false;
    },
  };
}
