import {permissions} from '@/platform/device/permissions';
import type {PermissionStatus} from '@/platform/device/permissions.types';
import {handleCheckAuth} from './storageReminder';

test.each<[PermissionStatus, PermissionStatus, {alerts: number; settings: number}]>([
  ['authorized', 'denied', {alerts: 0, settings: 0}],
  ['undetermined', 'authorized', {alerts: 1, settings: 0}],
  ['undetermined', 'undetermined', {alerts: 2, settings: 1}],
  ['denied', 'authorized', {alerts: 1, settings: 1}],
])('storage that is %s, and %s once requested', async (status, answer, expected) => {
  jest.mocked(permissions.check).mockResolvedValue(status);
  jest.mocked(permissions.request).mockResolvedValue(answer);
  const openSettings = jest.mocked(permissions.openSettings).mockClear();
  const confirm = jest.fn((action: () => void) => action());

  await handleCheckAuth(confirm);
  await new Promise<void>((resolve) => setTimeout(resolve));
  expect({alerts: confirm.mock.calls.length, settings: openSettings.mock.calls.length}).toEqual(expected);
});
