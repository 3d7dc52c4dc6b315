import type {ActionOf} from '@/core/store/actions';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import type {HttpRow} from '@/i18n';

/** Shows one of the `http` texts in the app-wide dialog. */
export const showTips = (errorInfo: HttpRow): ActionOf<'APP_SHOW_ERROR'> => ({
  type: ACTION_TYPES.APP_SHOW_ERROR,
  payload: {showError: true, errorInfo},
});
