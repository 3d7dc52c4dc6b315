import type {SavedBankCard} from '@/components/bank/bankRecord';
import {isVerified} from '@/components/codes/realNameGate';
import {StringUtil} from '@/components/validation/stringUtil';
import {closeCards, pushRoute} from '@/core/navigation/navActions';
import {mainStack, NavUtil} from '@/core/navigation/navUtil';
import {API_PATHS} from '@/core/network/apiPaths';
import {callApi, type Failure} from '@/core/network/callApi';
import {checkOutcome} from '@/core/network/checkOutcome';
import {callWithOrderToken} from '@/core/network/orderToken';
import {showFailure} from '@/core/network/showFailure';
import {Toast} from '@/core/overlay/Toast';
import {DEVICE_EVENTS, emitDeviceEvent} from '@/core/store/deviceEvents';
import type {AppThunk} from '@/core/store/state';
import type {CardToAdd} from '@/domain/oneTimeCode/verifyCodeParams';
import type {WithdrawalInfo} from '@/domain/orders/orderParams';
import {paymentGuard} from '@/domain/payment/ledger';
import type {RealNameInfo} from '@/domain/realName/realNameParams';
import {t} from '@/i18n';
import {doWithDrawInfo} from './walletCalls';

type Saving = {
  /** The one-time code, where the platform has asked for one. */
  proof?: {Code: string; CheckMode: number; SendId: string};
  /** In place of the toast. */
  failCatch?: (failure: Failure) => void;
  /** The currency of the withdrawal that follows; the card's unless given. */
  withdrawIn?: string;
};

const announce = () => Toast.showSuccess({title: t('page.Bank_Add_Success')});

/** The form of a card, and the page of its code if there is one. */
const openForms = (): AppThunk<string[]> => (_, getState) => {
  const cards = mainStack(getState().nav);
  const isCardForm = (at: number) => cards[at]?.routeName === 'bankAdd';
  const forms = cards.filter(({routeName}, at) => isCardForm(at) || (routeName === 'verifyCode' && isCardForm(at - 1)));
  return forms.map(({key}) => key);
};

const onToWithdrawal =
  (Currency: string): AppThunk =>
  (dispatch, getState) => {
    function open(rules: WithdrawalInfo | null, info: RealNameInfo | null) {
      announce();
      const RealName = (info && isVerified(info) && info.RealName) || '';
      if (NavUtil.getCurrentNav(getState().nav) === 'wallet')
        dispatch(pushRoute('transferOut', {...rules, Currency, RealName}));
    }
    // The card is saved all the same.
    const failCatch = announce;
    const readName = (rules: WithdrawalInfo | null) =>
      dispatch(
        callApi<RealNameInfo | null>({
          api: API_PATHS.API_REAL_NAME_GET,
          success: (info) => open(rules, info),
          failCatch,
        }),
      );
    dispatch(doWithDrawInfo(Currency, {success: readName, failCatch}));
  };

/**
 * Saves the card, and leads on as its `type` says: back to the list, or to the withdrawal. Whoever has left a form whose
 * card is under way sends no other one meanwhile.
 */
export const doBankAdd =
  (card: CardToAdd, {proof, failCatch = showFailure, withdrawIn = card.Currency}: Saving = {}): AppThunk =>
  (storeDispatch) =>
    storeDispatch(paymentGuard(API_PATHS.API_BANK_BIND)).run((dispatch) => {
      const {type, AccountName, BankCard, selBank, Currency} = card;
      const forms = dispatch(openForms());
      function success() {
        // They must not show again, or their card could be saved a second time. One that was opened since is for another.
        dispatch(closeCards(forms));
        if (type === 'BANK_ADD_LIST') {
          emitDeviceEvent(DEVICE_EVENTS.BANK_LIST_REFRESH);
          announce();
        } else if (type === 'BANK_ADD_WALLET') {
          dispatch(onToWithdrawal(withdrawIn));
        }
      }
      const listed = {
        api: API_PATHS.API_BANK_LIST_USER,
        body: JSON.stringify({Currency}),
        isDone: (cards: SavedBankCard[] | null) =>
          !!cards?.some(
            (saved) =>
              saved.BankCard === BankCard &&
              saved.BankCode === selBank.BankCode &&
              StringUtil.realNamePare(AccountName, saved.BankAccountName),
          ),
      };
      const request = {
        api: API_PATHS.API_BANK_BIND,
        body: JSON.stringify({
          BankAccountName: AccountName,
          BankCard,
          BankCode: selBank.BankCode,
          BandId: selBank.Id,
          Code: proof?.Code,
          Currency,
          CheckMode: proof?.CheckMode,
          SendId: proof?.SendId,
        }),
        success,
      };
      dispatch(callWithOrderToken({...request, failCatch: dispatch(checkOutcome(listed, success, failCatch))}));
    });
