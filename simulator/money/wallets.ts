/*
 * Answers what a user holds, in one currency or in all with totals in dollars, and changes the
 * main currency. Requests that name a currency pass through `ownCurrency`, which other money and
 * order code uses as well, so a currency without a wallet is refused before anything is read or
 * changed.
 */
import {refuse, signedIn, type Area, type SignedInCall} from '../area';
import {balancesOf, perDollar} from './balances';
import {inCents} from './history';
import {historyOf} from './past';
import {thresholdsOf} from './payment';
import {realNameOf} from '../account/realName';

type WalletCall = SignedInCall<{Currency?: string}>;

/** Refuses a currency in which the user has no wallet. Without one it is the main currency. */
export function ownCurrency({world, account}: SignedInCall<unknown>, currency?: string): string {
  // An empty string counts as no currency too, hence `||` and not `??`.
  const wanted = currency || account.Currency;
  return historyOf(world, account).currencies().includes(wanted) ? wanted : refuse('E100');
}

function walletOf(call: WalletCall) {
  const {world, account, body} = call;
  const Currency = ownCurrency(call, body.Currency);
  // The balances are spread into the answer, and the cash one is repeated as `AccountBalance`.
  const balances = balancesOf(historyOf(world, account), Currency);
  return {
    Currency,
    ...balances,
    AccountBalance: balances.CashBalance,
    IsSettingServicePassWord: account.Pin !== '',
    UserIsRealNameStatus: realNameOf(account).UserIsRealNameStatus,
    ...thresholdsOf(world, account, Currency),
  };
}

function allWallets({world, account}: WalletCall) {
  const history = historyOf(world, account);
  const List = history
    .currencies()
    .sort()
    .map((Currency) => {
      const {CashBalance, RewardBalance} = balancesOf(history, Currency);
      // Dividing by the units per dollar gives dollars: 50 at 10 to the dollar is 5.
      const ConvertCashBalance = inCents(CashBalance / perDollar(Currency));
      const ConvertRewardBalance = inCents(RewardBalance / perDollar(Currency));
      return {Currency, CashBalance, RewardBalance, ConvertCashBalance, ConvertRewardBalance};
    });
  // Adds the converted figures of the rows, not the raw balances, which are in different
  // currencies. The sum goes through `inCents` again because adding fractions drifts: 0.1 + 0.2
  // gives 0.30000000000000004.
  const CashBalance = inCents(List.reduce((sum, each) => sum + each.ConvertCashBalance, 0));
  const RewardBalance = inCents(List.reduce((sum, each) => sum + each.ConvertRewardBalance, 0));
  return {List, Total: {CashBalance, RewardBalance, SummaryTotal: inCents(CashBalance + RewardBalance)}};
}

/** The balances, and which currency is the main one. */
export const walletsArea: Area = {
  api: {
    WalletApi: {
      '/Account/GetUserAccountData': signedIn(walletOf),
      '/Account/GetUserWallet': signedIn(walletOf),
      '/Account/GetAllUserAccountData': signedIn(allWallets),
    },
    APIUrl: {
      '/PlayerInfo/ChangeUserCurrencyInfo': signedIn((call: WalletCall) => {
        // A refusal throws before the assignment, so the old currency stays. A request without a
        // currency sets the same one again.
        call.account.Currency = ownCurrency(call, call.body.Currency);
      }),
    },
  },
};
