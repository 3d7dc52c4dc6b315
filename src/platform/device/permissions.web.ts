import {browserNotice} from '../browser/browserNotice';
import {showNativeToast} from '../views/nativeToast';
import type {Permission, Permissions, PermissionStatus} from './permissions.types';

const STATUS_OF: Record<PermissionState, PermissionStatus> = {
  granted: 'authorized',
  prompt: 'undetermined',
  denied: 'denied',
};

type Device = 'camera' | 'microphone';

const isDevice = (permission: Permission) => permission === 'camera' || permission === 'microphone';

async function checkDevice(name: Device): Promise<PermissionStatus> {
  try {
    return STATUS_OF[(await navigator.permissions.query({name})).state];
  } catch {
    // Some browsers tell only when the device is asked for.
    return 'undetermined';
  }
}

/** A computer may have no such device, and a page that is not served securely is shown none. Neither is a refusal. */
async function requestDevice(name: Device): Promise<PermissionStatus> {
  if (!navigator.mediaDevices) return 'authorized';
  try {
    const stream = await navigator.mediaDevices.getUserMedia(name === 'camera' ? {video: true} : {audio: true});
    stream.getTracks().forEach((track) => track.stop());
    return 'authorized';
  } catch (error) {
    return error instanceof DOMException && error.name === 'NotAllowedError' ? 'denied' : 'authorized';
  }
}

/** A page picks and saves pictures without a permission, and cannot open the browser's settings. */
export const permissions: Permissions = {
  check: async (permission) => (isDevice(permission) ? checkDevice(permission) : 'authorized'),
  request: async (permission) => (isDevice(permission) ? requestDevice(permission) : 'authorized'),
  async openSettings() {
    showNativeToast(browserNotice('permission'));
    return false;
  },
};
