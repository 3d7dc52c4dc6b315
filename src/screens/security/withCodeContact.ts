import {tell} from '@/core/overlay/alerts';
import type {VerifyFlow} from '@/core/store/serverConfig';
import {handlePhoneEmailSet} from '@/domain/oneTimeCode/codeContact';
import {t} from '@/i18n';

type Screen = Parameters<typeof handlePhoneEmailSet>[0];

/** The gate before a step that cannot do without a code: where the platform sends none, the step is refused. */
export function withCodeContact(screen: Screen, flow: VerifyFlow, step: () => void) {
  const outcome = handlePhoneEmailSet(screen, flow);
  if (outcome === 'off') tell(screen, {title: t('page.LoginFailTips')});
  if (outcome === 'ready') step();
}

/** Where a code must go to the old phone, a user without one binds the new one as their first. */
export function openPhoneChange(screen: Screen) {
  if (handlePhoneEmailSet(screen, 'ChangePhoneNo') !== 'unbound') screen.navPush('phoneChange');
}
