import type {Device} from '../device.types';

export const device: Device = {
  os: 'android',
  osVersion: '14',
  build: '1000000',
  bundleId: 'com.example.test',
  name: 'Test phone',
  model: 'T-1',
  brand: 'Test',
  totalMemory: 4_000_000_000,
  isTablet: false,
  isEmulator: false,
};
