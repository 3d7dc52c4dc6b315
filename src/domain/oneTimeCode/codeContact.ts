import type {BaseScreen} from '@/core/navigation/BaseScreen';
import {ask, tell, type AlertOwner} from '@/core/overlay/alerts';
import type {VerifyFlow} from '@/core/store/serverConfig';
import {t} from '@/i18n';

type Screen = AlertOwner & Pick<BaseScreen, 'navPush' | 'readState'>;

const SWITCHED_OFF = 0;

const NEEDED_BY_ENABLE_TYPE = [
  {EnableType: 2, contact: 'Mobile', tip: 'page.Phone_Bind_Tip', route: 'phoneNew'},
  {EnableType: 3, contact: 'Email', tip: 'page.Email_Bind_Tip', route: 'emailNew'},
] as const;

/**
 * Whether a code can be sent for this flow.
 * - `off`: the platform sends none. To some callers that means "go on without", to others "refused".
 * - `unbound`: it must go to a contact that the user lacks. The offer to bind one is showing.
 * - `ready`: also when the configuration does not name the flow.
 */
export function handlePhoneEmailSet(screen: Screen, flow: VerifyFlow): 'off' | 'unbound' | 'ready' {
  const {app, user} = screen.readState();
  const enableType = app.VerifyConfig?.[flow]?.EnableType;
  if (enableType === SWITCHED_OFF) return 'off';
  const needed = NEEDED_BY_ENABLE_TYPE.find(({EnableType}) => EnableType === enableType);
  if (!needed || user[needed.contact]) return 'ready';
  ask(screen, t(needed.tip), () => screen.navPush(needed.route));
  return 'unbound';
}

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

export const openPinReset = (screen: Screen) =>
  withCodeContact(screen, 'ChangePaymentPassword', () => screen.navPush('verifyCode', {type: 'PIN_RESET'}));
