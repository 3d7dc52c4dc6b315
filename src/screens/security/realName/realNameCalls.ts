import type {BankBaseInfo, BankRecord} from '@/components/bank/bankRecord';
import {API_PATHS} from '@/core/network/apiPaths';
import {callApi, type Failure, type FormFields} from '@/core/network/callApi';
import {checkOutcome} from '@/core/network/checkOutcome';
import {callWithOrderToken} from '@/core/network/orderToken';
import type {ActionOf} from '@/core/store/actions';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import type {AppThunk} from '@/core/store/state';
import {recordIs} from '@/domain/realName/realNameCheck';
import type {RealNameInfo} from '@/domain/realName/realNameParams';
import {RealNameStatus} from './realNameRules';

/** What the platform answers to an application of either kind. */
export type Receipt = Partial<RealNameInfo> & {Status?: number};

const BANKS_FOR_REAL_NAME = 11;

export const setRealNameStatus = (payload: number): ActionOf<'APP_REAL_NAME_STATSU_CHANGE'> => ({
  type: ACTION_TYPES.APP_REAL_NAME_STATSU_CHANGE,
  payload,
});

export const doBankListUserGet = (Currency: string, then: (cards: BankRecord[]) => void) =>
  callWithOrderToken<BankRecord[] | null>({
    api: API_PATHS.API_BANK_LIST_USER,
    body: JSON.stringify({Currency}),
    success: (cards) => then(cards ?? []),
  });

export const doBankListGet = (Currency: string, then: (banks: BankRecord[]) => void) =>
  callWithOrderToken<{BankBaseList?: BankBaseInfo[] | null} | null>({
    api: API_PATHS.API_BANK_LIST,
    body: JSON.stringify({Currency, BankType: BANKS_FOR_REAL_NAME}),
    loading: false,
    success: (answer) => then(answer?.BankBaseList ?? []),
  });

export const doRealNameSave =
  (body: FormFields, then: (receipt: Receipt) => void, failCatch: (failure: Failure) => void): AppThunk =>
  (dispatch) =>
    dispatch(
      callApi<Receipt | null>({
        api: API_PATHS.API_REAL_NAME_SAVE,
        isFormData: true,
        body,
        success(receipt) {
          then(receipt ?? {});
          dispatch(setRealNameStatus(RealNameStatus.WAITING));
        },
        failCatch,
      }),
    );

export const doRealNameCancel =
  (then: () => void, failCatch: (failure: Failure) => void): AppThunk =>
  (dispatch) => {
    function success() {
      then();
      dispatch(setRealNameStatus(RealNameStatus.CANCELLED));
    }
    const isCancelled = recordIs(({UserIsRealNameStatus}) => UserIsRealNameStatus === RealNameStatus.CANCELLED);
    const check = dispatch(checkOutcome(isCancelled, success, failCatch));
    dispatch(callApi({api: API_PATHS.API_REAL_NAME_CANCEL, success, failCatch: check}));
  };
