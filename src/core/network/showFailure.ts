import {ask, type AlertOwner} from '@/core/overlay/alerts';
import {TIME_TO_READ, Toast} from '@/core/overlay/Toast';
import {ownText, resultText} from '@/i18n';
import {failureCode, type Failure} from './callApi';

/** The usual error toast, for a `failCatch` that has nothing better to say. */
export function showFailure(failure: Failure): void {
  // Whoever reads this has only just come back to the app.
  const time = failure === 'HttpTooLate' ? TIME_TO_READ : undefined;
  Toast.showError({title: resultText(failureCode(failure)), time});
}

/** The `failCatch` of a request whose failure the user need not hear of. */
export const silently = () => {};

/** For a failure after which nobody knows whether an earlier try has worked: with what to do if it has. */
export function offerAfter(screen: AlertOwner, failure: Failure, confirmTitle: string, confirmAction: () => void) {
  const title = typeof failure === 'string' ? resultText(failure) : resultText(failure.Status, failure.Data);
  ask(screen, title, confirmAction, {content: ownText('mayHaveWorked'), isCenter: true, confirmTitle});
}

/** Spread into a request that the user is not to notice: no overlay, and no toast. */
export const QUIETLY = {loading: false, failCatch: silently} as const;
