import Constants from 'expo-constants';
import * as ExpoDevice from 'expo-device';
import {UNKNOWN, type Device} from './device.types';

export const device: Device = {
  os: 'android',
  osVersion: ExpoDevice.osVersion ?? UNKNOWN,
  bundleId: Constants.expoConfig?.android?.package ?? location.hostname,
  build: '',
  name: `Browser on ${ExpoDevice.osName ?? 'an unknown system'}`,
  model: ExpoDevice.modelName ?? 'Browser',
  brand: ExpoDevice.manufacturer ?? UNKNOWN,
  totalMemory: ExpoDevice.totalMemory ?? 0,
  isTablet: ExpoDevice.deviceType === ExpoDevice.DeviceType.TABLET,
  isEmulator: false,
};
