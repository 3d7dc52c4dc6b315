import type {PermissionResponse} from 'expo';
import {getRecordingPermissionsAsync, requestRecordingPermissionsAsync} from 'expo-audio';
import {Camera} from 'expo-camera';
import * as MediaLibrary from 'expo-media-library';
import {Linking, Platform} from 'react-native';
import type {Permission, Permissions, PermissionStatus} from './permissions.types';

/** From Android 11 on, an app adds its own pictures to the album without asking. */
const FIRST_ANDROID_WITHOUT_STORAGE_PERMISSION = 30;

type Question = () => Promise<PermissionResponse>;

const SYSTEM_PERMISSIONS: Record<Permission, {exists: boolean; check: Question; request: Question}> = {
  camera: {
    exists: true,
    check: () => Camera.getCameraPermissionsAsync(),
    request: () => Camera.requestCameraPermissionsAsync(),
  },
  microphone: {
    exists: true,
    check: () => getRecordingPermissionsAsync(),
    request: () => requestRecordingPermissionsAsync(),
  },
  photo: {
    // Android's own picker hands over the chosen picture without any permission.
    exists: Platform.OS === 'ios',
    check: () => MediaLibrary.getPermissionsAsync(),
    request: () => MediaLibrary.requestPermissionsAsync(),
  },
  storage: {
    exists: Platform.OS === 'android' && Platform.Version < FIRST_ANDROID_WITHOUT_STORAGE_PERMISSION,
    check: () => MediaLibrary.getPermissionsAsync(true),
    request: () => MediaLibrary.requestPermissionsAsync(true),
  },
};

async function ask(permission: Permission, question: 'check' | 'request'): Promise<PermissionStatus> {
  const system = SYSTEM_PERMISSIONS[permission];
  if (!system.exists) return 'authorized';
  try {
    const {granted, canAskAgain} = await system[question]();
    if (granted) return 'authorized';
    return canAskAgain ? 'undetermined' : 'denied';
  } catch {
    return 'denied';
  }
}

export const permissions: Permissions = {
  check: (permission) => ask(permission, 'check'),
  request: (permission) => ask(permission, 'request'),
  openSettings: () =>
    Linking.openSettings().then(
      () => true,
      () => false,
    ),
};
