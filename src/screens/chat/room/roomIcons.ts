import cameraFill from '@phosphor-icons/core/assets/fill/camera-fill.svg';
import imageFill from '@phosphor-icons/core/assets/fill/image-fill.svg';
import microphoneFill from '@phosphor-icons/core/assets/fill/microphone-fill.svg';
import paperPlaneRightFill from '@phosphor-icons/core/assets/fill/paper-plane-right-fill.svg';
import playFill from '@phosphor-icons/core/assets/fill/play-fill.svg';
import stopFill from '@phosphor-icons/core/assets/fill/stop-fill.svg';
import keyboard from '@phosphor-icons/core/assets/regular/keyboard.svg';
import microphone from '@phosphor-icons/core/assets/regular/microphone.svg';
import smiley from '@phosphor-icons/core/assets/regular/smiley.svg';

/** What only the chat room draws. Each needs a `color`. */
export const ROOM_ICONS = {
  camera: cameraFill,
  gallery: imageFill,
  keyboard,
  microphone,
  play: playFill,
  recording: microphoneFill,
  send: paperPlaneRightFill,
  smiley,
  stop: stopFill,
};
