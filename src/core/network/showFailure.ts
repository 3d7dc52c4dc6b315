import {Toast} from '@/core/overlay/Toast';
import {resultText} from '@/i18n';
import {failureCode, type Failure} from './callApi';

/** The usual error toast, for a `failCatch` that has nothing better to say. */
export function showFailure(failure: Failure): void {
  Toast.showError({title: resultText(failureCode(failure))});
}

/** The `failCatch` of a request whose failure the user need not hear of. */
export const silently = () => {};

/** Spread into a request that the user is not to notice: no overlay, and no toast. */
export const QUIETLY = {loading: false, failCatch: silently} as const;
