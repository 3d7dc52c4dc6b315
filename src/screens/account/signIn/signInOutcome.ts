import {failureCode, type Failure} from '@/core/network/callApi';
import {RESULT_CODES} from '@/core/network/resultCodes';
import type {LoginResult} from '@/core/store/userRecord';
import {resultText, t} from '@/i18n';

/** Where a sign-in request leaves the user. */
export type SignInOutcome =
  | {kind: 'signedIn' | 'bindContact' | 'bindDevice'; answer: LoginResult}
  | {kind: 'alert' | 'toast' | 'changePassword'; title: string}
  | {kind: 'stay'};

const BandingType = {CONTACT: 1, ON_HOLD: 2, DEVICE: 3, BARRED_AREA: 4} as const;

const ALERT_CODES: string[] = [RESULT_CODES.LOGIN_PASSWORD_TIME, RESULT_CODES.AGENT_SITE_FIRST];

export function outcomeOfFailure(failure: Failure): SignInOutcome {
  const code = failureCode(failure);
  const title = resultText(code);
  if (code === RESULT_CODES.RESET_PASSWORD) return {kind: 'changePassword', title};
  return {kind: ALERT_CODES.includes(code) ? 'alert' : 'toast', title};
}

export function outcomeOfAnswer(answer: LoginResult | null): SignInOutcome {
  switch (answer?.BandingType) {
    case BandingType.CONTACT:
      return {kind: 'bindContact', answer};
    case BandingType.ON_HOLD:
      return {kind: 'stay'};
    case BandingType.DEVICE:
      return {kind: 'bindDevice', answer};
    case BandingType.BARRED_AREA:
      return {kind: 'alert', title: t('page.Login_Area_Tip')};
    default:
      // Without a token every screen of the tab set would be refused, and no dialog would lead back.
      return answer?.Token ? {kind: 'signedIn', answer} : outcomeOfFailure('HttpConnectError');
  }
}
