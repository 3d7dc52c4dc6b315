import {API_PATHS} from '@/core/network/apiPaths';
import {Reading} from '@/core/readings/Reading';
import type {Amount, Sparse} from '@/core/store/userRecord';
import {takeWallets} from '@/domain/wallet/walletCalls';

/** The converted balances are in dollars. */
export type WalletBalances = {Currency: string} & Sparse<{
  CashBalance: Amount;
  RewardBalance: Amount;
  ConvertCashBalance: Amount;
  ConvertRewardBalance: Amount;
}>;

/** Of all wallets, in dollars. */
export type Totals = Sparse<{CashBalance: Amount; RewardBalance: Amount; SummaryTotal: Amount}>;

export type CurrencyWalletSummary = Sparse<{Total: Totals; List: WalletBalances[]}>;

export const allWallets = new Reading<CurrencyWalletSummary>({
  api: API_PATHS.API_WALLET_ALL,
  body: () => ({Currency: ''}),
  fill: (summary) => takeWallets(summary?.List ?? []),
});

export const DOLLARS = 'USD';

export const mainFirst = (wallets: readonly WalletBalances[], main: string) => [
  ...wallets.filter(({Currency}) => Currency === main),
  ...wallets.filter(({Currency}) => Currency !== main),
];

/** The main wallet is exchanged into the second, every other into the main one. */
export const exchangeTarget = ([main, second]: readonly WalletBalances[], source: string) =>
  (source === main?.Currency ? second : main)?.Currency ?? source;
