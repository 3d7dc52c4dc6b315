/** Stands for whatever the device does not tell. */
export const UNKNOWN = 'Unknown';

/** What the platform is told about this device when somebody signs in on it. */
export type Device = {
  /** The browser behaves as Android does. */
  os: 'android' | 'ios';
  osVersion: string;
  /** The app's identifier on the stores. */
  bundleId: string;
  /** The build number of the installed package; empty in the browser. */
  build: string;
  /** The name that the owner gave to the device. */
  name: string;
  model: string;
  brand: string;
  /** In bytes; 0 when the device does not say. */
  totalMemory: number;
  isTablet: boolean;
  isEmulator: boolean;
};
