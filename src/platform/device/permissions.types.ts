/** "storage" is Android's right to write outside the app's own folder, such as into the album. */
export type Permission = 'camera' | 'microphone' | 'photo' | 'storage';

/** "undetermined": the system will ask the user when requested. "denied": only the system settings can grant it. */
export type PermissionStatus = 'authorized' | 'undetermined' | 'denied';

/** None of these rejects. A permission that the system does not have counts as granted. */
export type Permissions = {
  check: (permission: Permission) => Promise<PermissionStatus>;
  request: (permission: Permission) => Promise<PermissionStatus>;
  /** Opens the app's page in the system settings, and says whether that worked. */
  openSettings: () => Promise<boolean>;
};
