import {BalanceType, inCents, type History} from './history';

const PER_US_DOLLAR: Record<string, number> = {MYR: 4.5, THB: 35, IDR: 16_000, VND: 25_000};

export const perDollar = (currency: string) => PER_US_DOLLAR[currency] ?? 1;

/** The cash and the chips of a wallet; of the main one unless another is named. */
export const balancesOf = (history: History, currency?: string) => ({
  CashBalance: history.balance(BalanceType.cash, currency),
  RewardBalance: history.balance(BalanceType.chips, currency),
});

export function totalInDollars(history: History) {
  const wallets = history.currencies().map((currency) => {
    const {CashBalance, RewardBalance} = balancesOf(history, currency);
    return (CashBalance + RewardBalance) / perDollar(currency);
  });
  return inCents(wallets.reduce((sum, dollars) => sum + dollars));
}
