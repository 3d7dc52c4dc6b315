/*
 * Keeps one main wallet per account code in each world, created when it is first read. `credit`
 * changes that same stored object, so later reads see the new amount.
 */
import {areaState, type Account, type World} from '../world';

export type Balances = {CashBalance: number; RewardBalance: number};

const PER_US_DOLLAR: Record<string, number> = {MYR: 4.5, THB: 35, IDR: 16_000, VND: 25_000};

/**
 * A currency outside the table, USD included, counts as one to the dollar.
 */
export const perDollar = ({Currency}: Account) => PER_US_DOLLAR[Currency] ?? 1;
const inCents = (amount: number) => Math.round(amount * 100) / 100;

/** What every account keeps beside its main wallet. */
export const DOLLAR_WALLET = {Currency: 'USD', CashBalance: 75};

const walletsOf = areaState(() => new Map<string, Balances>());

/** The cash and the chips of the account's main wallet. */
export function balancesOf(world: World, account: Account) {
  const wallets = walletsOf(world);
  // A new THB wallet starts with 285 × 35 = 9975 in cash and 20 × 35 = 700 in chips.
  const wallet = wallets.get(account.Code) ?? {
    CashBalance: 285 * perDollar(account),
    RewardBalance: 20 * perDollar(account),
  };
  wallets.set(account.Code, wallet);
  return wallet;
}

export function credit(world: World, account: Account, balance: keyof Balances, amount: number) {
  const wallet = balancesOf(world, account);
  wallet[balance] = inCents(wallet[balance] + amount);
}

export function totalInDollars(world: World, account: Account) {
  const {CashBalance, RewardBalance} = balancesOf(world, account);
  // For that new THB wallet: (9975 + 700) / 35 + 75 = 380.
  return inCents((CashBalance + RewardBalance) / perDollar(account) + DOLLAR_WALLET.CashBalance);
}
