import AsyncStorage from '@react-native-async-storage/async-storage';
import {files} from './files';
import type {KeyValue} from './keyValue.types';

export const keyValue: KeyValue = {
  get: (key) => AsyncStorage.getItem(key),
  set: (key, text) =>
    AsyncStorage.setItem(key, text).catch((error: unknown) => {
      if (!files.makeRoom()) throw error;
      return AsyncStorage.setItem(key, text);
    }),
  remove: (key) => AsyncStorage.removeItem(key),
};
