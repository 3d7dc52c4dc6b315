import {signedIn, type Area} from '../area';
import {pageOf, type PageQuery} from './paging';
import {historyOf} from './past';

/** Successful, failed and cancelled. */
const FINAL_STATUSES = [1, 22, 25, 2, 26, 4, 23, 24];

/** The lists of top-ups and withdrawals. An empty `Currency` asks for all. */
export const ordersArea: Area = {
  api: {
    OrderUrl: {
      '/Order/GetOrderInProgress': signedIn<PageQuery & {Currency?: string}>(({world, account, body}) => {
        const running = historyOf(world, account).orders.filter(
          ({Status, Currency}) => !FINAL_STATUSES.includes(Status) && (!body.Currency || Currency === body.Currency),
        );
        return pageOf(running, body);
      }),
    },
  },
};
