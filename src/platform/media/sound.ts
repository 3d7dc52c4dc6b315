import {createAudioPlayer, type AudioPlayer} from 'expo-audio';
import {takeNoticeMode} from './audioMode';
import type {SoundPlayer} from './sound.types';

export const soundPlayer: SoundPlayer = (source) => {
  let player: AudioPlayer | undefined;

  async function play() {
    if (!(await takeNoticeMode())) return;
    if (player) {
      player.pause();
      await player.seekTo(0);
    }
    player ??= createAudioPlayer(source);
    player.play();
  }

  return () => void play().catch(() => {});
};
