import {signedIn, type Area} from '../area';
import type {Transaction} from './history';
import {pageOf, type PageQuery} from './paging';
import {historyOf} from './past';

const EVERY_TYPE = 0;

/** `ActionDate` is a month, as "2025-03". An empty `Currency` asks for all. */
type Search = PageQuery & {TransactionType: number[]; ActionDate: string; Currency?: string};

const matches = (record: Transaction, {TransactionType: types, ActionDate, Currency}: Search) =>
  record.TransactionDate.slice(0, 7) === ActionDate &&
  types.some((type) => type === EVERY_TYPE || type === record.TransactionType) &&
  (!Currency || Currency === record.Currency);

/** The movements of money in a user's wallets. */
export const transactionsArea: Area = {
  api: {
    WalletApi: {
      '/Account/SearchTransactionRecord': signedIn<Search>(({world, account, body}) => {
        const found = historyOf(world, account).transactions.filter((record) => matches(record, body));
        return pageOf(found, body);
      }),
    },
  },
};
