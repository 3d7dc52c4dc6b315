import {mayHaveWorked, type Failure} from '@/core/network/callApi';
import {showFailure} from '@/core/network/showFailure';
import {AppStorage, NO_SECRETS, type LoginRecord, type SavedAccount} from '@/core/storage/appStorage';
import {newGuid} from '@/core/storage/deviceUuid';
import {reportError} from '@/platform/services/crashReports';
import {signInTells} from './signInTells';

type PasswordSteps = {
  then: () => void;
  /** Opens the sign-in screen. */
  signIn: () => void;
  /** In place of the toast. */
  explain?: (failure: Failure) => void;
};

/**
 * Callbacks for a request that gives an account, named by its UID or as it signs in, a new password. The answer may come
 * too late, or never, so the stored password is kept back from now on. Only a refusal gives it back, and not while an
 * earlier change is in doubt.
 */
export function passwordChange(
  screen: Parameters<typeof signInTells>[0],
  account: string,
  newPassword: string,
  {then, signIn, explain = showFailure}: PasswordSteps,
) {
  const change = newGuid();
  const store = (changesOf: (record: SavedAccount) => Partial<LoginRecord>) =>
    void AppStorage.changeAccount(account, changesOf).catch(reportError);
  // The user may have signed in with the new one already.
  const forgetOld = () => store(({Password}) => (Password === newPassword ? {} : NO_SECRETS));
  const tell = signInTells(screen, `password of ${account}`, signIn, explain);

  store(({PasswordChange}) => ({PasswordChange: change, ...(PasswordChange && NO_SECRETS)}));
  return {
    success: () => {
      forgetOld();
      then();
    },
    failCatch: (failure: Failure) => {
      if (mayHaveWorked(failure)) forgetOld();
      else store(({PasswordChange}) => (PasswordChange === change ? {PasswordChange: undefined} : {}));
      tell(failure);
    },
  };
}
