import {showNativeToast} from '../views/nativeToast';
import type {Permissions, PermissionStatus} from './permissions.types';

const STATUS_OF: Record<PermissionState, PermissionStatus> = {
  granted: 'authorized',
  prompt: 'undetermined',
  denied: 'denied',
};

async function checkCamera(): Promise<PermissionStatus> {
  try {
    return STATUS_OF[(await navigator.permissions.query({name: 'camera'})).state];
  } catch {
    // Some browsers tell only when the camera is asked for.
    return 'undetermined';
  }
}

/** A computer may have no camera, and a page that is not served securely is shown none. Neither is a refusal. */
async function requestCamera(): Promise<PermissionStatus> {
  if (!navigator.mediaDevices) return 'authorized';
  try {
    const stream = await navigator.mediaDevices.getUserMedia({video: true});
    stream.getTracks().forEach((track) => track.stop());
    return 'authorized';
  } catch (error) {
    return error instanceof DOMException && error.name === 'NotAllowedError' ? 'denied' : 'authorized';
  }
}

/** A page picks and saves pictures without a permission, and cannot open the browser's settings. */
export const permissions: Permissions = {
  check: async (permission) => (permission === 'camera' ? checkCamera() : 'authorized'),
  request: async (permission) => (permission === 'camera' ? requestCamera() : 'authorized'),
  async openSettings() {
    showNativeToast('Allow it in the site settings, beside the address bar.');
    return false;
  },
};
