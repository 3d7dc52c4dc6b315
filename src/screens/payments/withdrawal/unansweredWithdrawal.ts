import {isAbsent, isSameAmount} from '@/components/money/amount';
import {isOneOf} from '@/components/transactions/codeTable';
import {ORDER_STATUS} from '@/components/transactions/orderStatus';
import {TransactionCategory} from '@/components/transactions/transactionTypes';
import {failureCode, type Failure} from '@/core/network/callApi';
import {withOrderToken} from '@/core/network/orderToken';
import {showFailure} from '@/core/network/showFailure';
import type {AppThunk} from '@/core/store/state';
import type {OrderDetail} from '@/domain/orders/orderParams';
import {doRecordApply} from '@/domain/orders/orderRouting';
import {doWalletInfoGet} from '@/domain/wallet/walletCalls';
import {isSuccessful} from '../order/orderKinds';
import type {WithdrawalRules} from './withdrawalRules';

const NO_ORDER = 'E106';

/**
 * Whether the newest order may be the withdrawal of this amount. One in progress is: the form opens only while there
 * is none. One that has been paid out may as well be an older one, but not if the balance is what it was.
 */
function mayBeIt(order: OrderDetail, amount: string, hasBalanceStood: boolean) {
  if (!isSuccessful(order)) return !isOneOf(order.Status, [...ORDER_STATUS.failed, ...ORDER_STATUS.cancelled]);
  return !hasBalanceStood && [order.TransferAmount, order.TotalAmount].some((each) => isSameAmount(each, amount));
}

/**
 * Finds out what became of a withdrawal whose answer was lost. `then` gets its order, or nothing if it never went out.
 * When the server cannot say, a toast shows and `then` does not run. `rules` are those that the form opened with.
 */
export const doUnansweredWithdrawalFind =
  ({Currency, AccountBalance}: WithdrawalRules, amount: string, then: (order?: OrderDetail) => void): AppThunk =>
  (dispatch, getState) => {
    function judge(order?: OrderDetail | null) {
      const {wallet} = getState();
      const isKnown = wallet.Currency === Currency && !isAbsent(wallet.AccountBalance);
      const hasBalanceStood = isKnown && isSameAmount(wallet.AccountBalance, AccountBalance);
      then(order && mayBeIt(order, amount, hasBalanceStood) ? order : undefined);
    }
    const fail = (failure: Failure) => (failureCode(failure) === NO_ORDER ? judge() : showFailure(failure));
    const question = {TransactionCategory: TransactionCategory.Withdrawal, Currency};
    const readOrder = withOrderToken((renewOr) =>
      dispatch(doRecordApply(question, {success: judge, failCatch: renewOr(fail)})),
    );
    dispatch(doWalletInfoGet(Currency, {loading: true, then: () => dispatch(readOrder)}));
  };
