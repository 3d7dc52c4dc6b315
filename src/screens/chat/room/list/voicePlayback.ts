import {useSyncExternalStore} from 'react';
import type {Bubble} from '@/core/chat/bubbleFactory';
import {Toast} from '@/core/overlay/Toast';
import {t} from '@/i18n';
import {voice} from '@/platform/media/voice';

let playing: {msgId: string; stop: () => void} | undefined;
const listeners = new Set<() => void>();

function setPlaying(next: typeof playing) {
  playing?.stop();
  playing = next;
  listeners.forEach((listener) => listener());
}

function subscribe(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

export const stopVoice = () => setPlaying(undefined);

/** One recording plays at a time. A second tap stops it. */
export function toggleVoice({msgId, mediaPath = ''}: Bubble) {
  const wasPlaying = playing?.msgId === msgId;
  stopVoice();
  if (wasPlaying) return;
  const stop = voice.play(mediaPath, (hasFailed) => {
    stopVoice();
    if (hasFailed) Toast.showError({title: t('page.Common_Fail')});
  });
  setPlaying({msgId, stop});
}

export const useIsPlaying = (msgId: string) => useSyncExternalStore(subscribe, () => playing?.msgId === msgId);
