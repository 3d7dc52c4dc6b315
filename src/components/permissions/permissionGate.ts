import {ask, type AlertOwner} from '@/core/overlay/alerts';
import {t, type TextKey} from '@/i18n';
import {permissions} from '@/platform/device/permissions';
import type {Permission} from '@/platform/device/permissions.types';

export type GateTexts = {
  /** Comes before the system's own question. Without it the system asks at once. */
  explanation?: TextKey;
  /** Leads to the system settings after an earlier refusal. */
  refused: TextKey | {text: string};
};

/** What a gate needs of the screen that it guards. Every `BaseScreen` will do. */
export type GatedScreen = AlertOwner & {isOnTop(): boolean};

/**
 * Runs the step once the permission is granted, and `otherwise` when the user would rather not grant it, unless they have
 * left the screen by then. Never rejects.
 */
export async function withPermission(
  screen: GatedScreen,
  permission: Permission,
  texts: GateTexts,
  step: () => void,
  otherwise?: () => void,
) {
  const goOn = (next?: () => void) => screen.isOnTop() && next?.();
  const offer = (title: GateTexts['refused'], action: () => Promise<unknown>) =>
    ask(screen, typeof title === 'string' ? t(title) : title.text, () => void action(), {
      cancelAction: otherwise,
      autoCloseAction: otherwise,
    });
  const request = async () => goOn((await permissions.request(permission)) === 'authorized' ? step : otherwise);
  // Whoever comes back from there finds the screen as it was, and presses again.
  const openSettings = async () => (await permissions.openSettings()) || goOn(otherwise);

  const status = await permissions.check(permission);
  if (!screen.isOnTop()) return;
  if (status === 'authorized') step();
  else if (status === 'denied') offer(texts.refused, openSettings);
  else if (texts.explanation) offer(texts.explanation, request);
  else await request();
}

const SCANNER_TEXTS: GateTexts = {explanation: 'page.Auth_Scan_Camera', refused: 'page.Auth_Scan_Camera_Denied'};

/** The gate before a QR scanner. */
export const withCamera = (screen: GatedScreen, step: () => void, texts = SCANNER_TEXTS, otherwise?: () => void) =>
  void withPermission(screen, 'camera', texts, step, otherwise);
