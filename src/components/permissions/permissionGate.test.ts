import type {AlertOptions} from '@/core/overlay/AlertDialog';
import {permissions} from '@/platform/device/permissions';
import type {PermissionStatus} from '@/platform/device/permissions.types';
import {withPermission, type GateTexts} from './permissionGate';

const EXPLAINED: GateTexts = {explanation: 'page.Common_Next', refused: 'page.Common_More'};
const DIRECT: GateTexts = {refused: 'page.Common_More'};

/** What the user does: answers the system's question, closes the dialog before it, or leaves the screen meanwhile. */
type Answer = PermissionStatus | 'cancels' | 'goes back' | 'leaves' | 'finds no settings';

test.each<[PermissionStatus, Answer, GateTexts, string[]]>([
  ['authorized', 'denied', EXPLAINED, ['step']],
  ['undetermined', 'authorized', EXPLAINED, ['Next', 'request', 'step']],
  ['undetermined', 'denied', EXPLAINED, ['Next', 'request', 'otherwise']],
  // Android asks once more after a first refusal.
  ['undetermined', 'undetermined', DIRECT, ['request', 'otherwise']],
  ['undetermined', 'cancels', EXPLAINED, ['Next', 'otherwise']],
  ['undetermined', 'goes back', EXPLAINED, ['Next', 'otherwise']],
  ['undetermined', 'authorized', DIRECT, ['request', 'step']],
  ['undetermined', 'leaves', DIRECT, ['request']],
  ['denied', 'authorized', EXPLAINED, ['More', 'settings']],
  ['denied', 'cancels', EXPLAINED, ['More', 'otherwise']],
  ['denied', 'finds no settings', EXPLAINED, ['More', 'settings', 'otherwise']],
])('a permission that is %s, then %s (case %#)', async (status, answer, texts, expected) => {
  const happened: unknown[] = [];
  let isOpen = true;
  jest.mocked(permissions.check).mockResolvedValue(status);
  jest.mocked(permissions.openSettings).mockImplementation(async () => {
    happened.push('settings');
    return answer !== 'finds no settings';
  });
  jest.mocked(permissions.request).mockImplementation(async () => {
    happened.push('request');
    isOpen = answer !== 'leaves';
    return answer === 'denied' || answer === 'undetermined' ? answer : 'authorized';
  });
  const show = ({title, confirmAction, cancelAction, autoCloseAction}: AlertOptions) => {
    happened.push(title);
    (answer === 'cancels' ? cancelAction : answer === 'goes back' ? autoCloseAction : confirmAction)?.();
  };

  const screen = {alert: {show}, props: {theme: 'agent' as const}, isOnTop: () => isOpen};
  const noted = (step: string) => () => void happened.push(step);
  await withPermission(screen, 'camera', texts, noted('step'), noted('otherwise'));
  await new Promise<void>((resolve) => setTimeout(resolve));
  expect(happened).toEqual(expected);
});
