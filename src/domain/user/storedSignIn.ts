import type {Failure} from '@/core/network/callApi';
import {AppStorage, type LoginRecord} from '@/core/storage/appStorage';
import {reportError} from '@/platform/services/crashReports';

/** The next start would try the old password, and use up one of the user's attempts. */
export const FORGOTTEN_PASSWORD = {Password: '', Token: ''};

/**
 * Callbacks for a request that changes what the phone has stored of an account, by its UID or the name that it signs in
 * with. Without an answer the change may have been made all the same, and what is in doubt is no longer stored.
 */
export function alsoStored(account: string, changes: Partial<LoginRecord>, then: () => void) {
  const store = () => void AppStorage.changeAccount(account, changes).catch(reportError);
  return {
    success: () => {
      store();
      then();
    },
    failOut: (failure: Failure) => typeof failure === 'string' && store(),
  };
}
