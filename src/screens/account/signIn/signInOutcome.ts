import {failureCode, type Failure} from '@/core/network/callApi';
import {RESULT_CODES} from '@/core/network/resultCodes';
import type {LoginResult} from '@/core/store/userRecord';
import {resultText, t} from '@/i18n';

/** Where a sign-in request leaves the user. */
export type SignInOutcome =
  | {kind: 'signedIn' | 'bindContact' | 'bindDevice'; answer: LoginResult}
  | {kind: 'alert' | 'toast' | 'wrongPassword' | 'changePassword'; title: string}
  | {kind: 'stay'};

const BandingType = {CONTACT: 1, ON_HOLD: 2, DEVICE: 3, BARRED_AREA: 4} as const;

const KINDS = new Map<string, 'alert' | 'wrongPassword' | 'changePassword'>([
  [RESULT_CODES.AGENT_SITE_FIRST, 'alert'],
  [RESULT_CODES.LOGIN_PASSWORD_TIME, 'wrongPassword'],
  [RESULT_CODES.RESET_PASSWORD, 'changePassword'],
]);

export function outcomeOfFailure(failure: Failure): SignInOutcome {
  const code = failureCode(failure);
  return {kind: KINDS.get(code) ?? 'toast', title: resultText(code)};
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
