import {DeviceEventEmitter} from 'react-native';
import type {GameEnd} from './inGame/exitMachine';

function signal<Data extends unknown[]>(name: string) {
  return {
    emit: (...data: Data) => DeviceEventEmitter.emit(name, ...data),
    /** Returns what ends the subscription. */
    listen(listener: (...data: Data) => void) {
      const subscription = DeviceEventEmitter.addListener(name, listener as () => void);
      return () => subscription.remove();
    },
  };
}

/** From the in-game screen to the pre-game screen below it. */
export const GAME_BACK = signal<[end: GameEnd]>('GAME_BACK');

/** Credit may have moved after the screen that asked for it had closed, so what the lobby read on the way back is old. */
export const GAME_SETTLED = signal<[]>('GAME_SETTLED');
