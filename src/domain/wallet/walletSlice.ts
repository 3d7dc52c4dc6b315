import type {SavedBankCard} from '@/components/bank/bankRecord';
import type {MenuEntry, PendingFlags} from '@/components/transactions/paymentChannels';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import {presentFields} from '@/core/store/presentFields';
import {sliceReducer} from '@/core/store/sliceReducer';
import type {Amount, Sparse} from '@/core/store/userRecord';
import type {Thresholds} from '@/domain/payment/largeAmount';

type WalletFields = PendingFlags &
  Thresholds & {
    /** The currency of the balances. Until its answer has come, that is not the main one. */
    Currency: string;
    CashBalance?: Amount;
    RewardBalance?: Amount;
    /** What may be sent. */
    AccountBalance?: Amount;
    /** A payment PIN is set. */
    IsSettingServicePassWord: boolean;
    UserIsRealNameStatus?: number | string;
    IsBindSuperiorBank: boolean;
    MenuItem?: MenuEntry[];
    /** A change of the main currency is unanswered or has failed: the server's may not be this phone's. */
    isMainInDoubt?: boolean;
  };

type WalletState = WalletFields & {
  /** Of the currency filter that was loaded last. */
  bankList: SavedBankCard[];
};

declare module '@/core/store/userRecord' {
  // eslint-disable-next-line @typescript-eslint/no-empty-object-type -- the fields are merged into the core's record
  interface WalletInfo extends Sparse<WalletFields> {}
}

declare module '@/core/store/actions' {
  interface ActionShapes {
    APP_GET_BANK_LIST: {payload: SavedBankCard[]};
    /** By id, since the list may have been read again meanwhile. */
    APP_REMOVE_BANK: {id: SavedBankCard['Id']};
  }
}

declare module '@/core/store/state' {
  interface RootState {
    wallet: WalletState;
  }
}

const empty: WalletState = {
  Currency: '',
  IsSettingServicePassWord: false,
  SingleVerificationAmount: -1,
  IsBindSuperiorBank: false,
  bankList: [],
  IsRechargeRecord: false,
  IsLargeAmountRecharge: false,
  IsOnlineRechargeRecord: false,
  IsEzPayRechargeRecord: false,
  IsThQrRechargeRecord: false,
  IsQrPayRechargeRecord: false,
  IsWithdrawalRecord: false,
};

export const walletReducer = sliceReducer(empty, {
  [ACTION_TYPES.APP_GET_WALLET_INFO](state, {payload}) {
    const fields = presentFields(payload);
    const isOther = fields.Currency !== undefined && fields.Currency !== state.Currency;
    // What is known of one currency says nothing about another.
    if (isOther) state.CashBalance = state.RewardBalance = state.AccountBalance = undefined;
    Object.assign(state, fields);
  },
  [ACTION_TYPES.PIN_STATUS_UPDATE](state) {
    state.IsSettingServicePassWord = true;
  },
  [ACTION_TYPES.APP_GET_BANK_LIST](state, {payload}) {
    state.bankList = payload;
  },
  [ACTION_TYPES.APP_REMOVE_BANK](state, {id}) {
    state.bankList = state.bankList.filter(({Id}) => Id !== id);
  },
  [ACTION_TYPES.APP_REAL_NAME_STATSU_CHANGE](state, {payload}) {
    state.UserIsRealNameStatus = payload;
  },
  [ACTION_TYPES.APP_LOGOUT]: () => empty,
  [ACTION_TYPES.APP_CONFIG_MAINTAIN]: () => empty,
  [ACTION_TYPES.APP_CONFIG_LOGIN_EXPIRED]: () => empty,
});
