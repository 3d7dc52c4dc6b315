import type {AlertOptions} from '@/core/overlay/AlertDialog';
import {permissions} from '@/platform/device/permissions';
import type {PermissionStatus} from '@/platform/device/permissions.types';
import {withPermission, type GateTexts} from './permissionGate';

const EXPLAINED: GateTexts = {explanation: 'page.Common_Next', refused: 'page.Common_More'};
const DIRECT: GateTexts = {refused: 'page.Common_More'};

test.each<[PermissionStatus, PermissionStatus | 'the screen closes', GateTexts, string[]]>([
  ['authorized', 'denied', EXPLAINED, ['step']],
  ['undetermined', 'authorized', EXPLAINED, ['Next', 'request', 'step']],
  ['undetermined', 'denied', EXPLAINED, ['Next', 'request']],
  ['undetermined', 'authorized', DIRECT, ['request', 'step']],
  ['undetermined', 'the screen closes', DIRECT, ['request']],
  ['denied', 'authorized', EXPLAINED, ['More', 'settings']],
])('a permission that is %s, then %s (case %#)', async (status, answer, texts, expected) => {
  const happened: unknown[] = [];
  let isOpen = true;
  jest.mocked(permissions.check).mockResolvedValue(status);
  jest.mocked(permissions.openSettings).mockImplementation(async () => !!happened.push('settings'));
  jest.mocked(permissions.request).mockImplementation(async () => {
    happened.push('request');
    isOpen = answer !== 'the screen closes';
    return answer === 'the screen closes' ? 'authorized' : answer;
  });
  const show = ({title, confirmAction}: AlertOptions) => {
    happened.push(title);
    confirmAction?.();
  };

  const screen = {alert: {show}, props: {theme: 'agent' as const}, isOnTop: () => isOpen};
  await withPermission(screen, 'camera', texts, () => happened.push('step'));
  await new Promise<void>((resolve) => setTimeout(resolve));
  expect(happened).toEqual(expected);
});
