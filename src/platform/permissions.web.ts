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

async function requestCamera(): Promise<PermissionStatus> {
  try {
    const stream = await navigator.mediaDevices.getUserMedia({video: true});
    stream.getTracks().forEach((track) => track.stop());
    return 'authorized';
  } catch {
    return 'denied';
  }
}

/** A page picks and saves pictures without a permission, and cannot open the browser's settings. */
export const permissions: Permissions = {
  check: async (permission) => (permission === 'camera' ? checkCamera() : 'authorized'),
  request: async (permission) => (permission === 'camera' ? requestCamera() : 'authorized'),
  openSettings: async () => false,
};
