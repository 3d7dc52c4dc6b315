/*
 * Gives the session a new random order token and remembers it in the session's own set.
 */
import {randomUUID} from 'node:crypto';
import {signedIn, type Area} from '../area';

export const orderTokenArea: Area = {
  api: {
    APIUrl: {
      '/Token/GetOrderToken': signedIn(({session}) => {
        const orderToken = `order-${randomUUID()}`;
        session.orderTokens.add(orderToken);
        return orderToken;
      }),
    },
  },
};
