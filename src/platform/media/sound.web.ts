import {Asset} from 'expo-asset';
import type {SoundPlayer} from './sound.types';

export const soundPlayer: SoundPlayer = (source) => {
  let audio: HTMLAudioElement | undefined;
  return () => {
    audio ??= new Audio(Asset.fromModule(source).uri);
    audio.currentTime = 0;
    // A browser refuses until the user has touched the page.
    audio.play().catch(() => {});
  };
};
