import {applicationId, nativeBuildVersion} from 'expo-application';
import * as ExpoDevice from 'expo-device';
import {Platform} from 'react-native';
import {UNKNOWN, type Device} from './device.types';

export const device: Device = {
  os: Platform.OS === 'ios' ? 'ios' : 'android',
  osVersion: ExpoDevice.osVersion ?? UNKNOWN,
  bundleId: applicationId ?? '',
  build: nativeBuildVersion ?? '',
  name: ExpoDevice.deviceName ?? UNKNOWN,
  model: ExpoDevice.modelName ?? UNKNOWN,
  brand: ExpoDevice.brand ?? UNKNOWN,
  totalMemory: ExpoDevice.totalMemory ?? 0,
  isTablet: ExpoDevice.deviceType === ExpoDevice.DeviceType.TABLET,
  isEmulator: !ExpoDevice.isDevice,
};
