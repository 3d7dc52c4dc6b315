import {API_PATHS} from '@/core/network/apiPaths';
import {callApi} from '@/core/network/callApi';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import type {AppThunk} from '@/core/store/state';
import type {AccountRecord} from '@/core/store/userRecord';

export const GenerateType = {PROMOTION: 1, PAYMENT: 3} as const;

/** Asks for the text of the user's own code, unless it is known. */
export const handlePromoteUrlGet =
  (done: () => void): AppThunk =>
  (dispatch, getState) => {
    if (getState().user.PromoteUrl) return;
    dispatch(
      callApi<Pick<AccountRecord, 'PromoteUrl' | 'ShortLink'> | null>({
        api: API_PATHS.API_USER_PROMOTE,
        success: (links) => dispatch({type: ACTION_TYPES.APP_USER_PROMOTE, payload: links ?? {}}),
        done,
      }),
    );
  };

export const getQrCode =
  (type: number): AppThunk =>
  (dispatch) =>
    dispatch(
      callApi<{Url?: string | null} | null>({
        api: API_PATHS.API_GET_PROMO_QR_CODE,
        body: JSON.stringify({GenerateType: type}),
        success: (code) => dispatch({type: ACTION_TYPES.PROMO_QR_CODE, payload: code?.Url ?? ''}),
      }),
    );
