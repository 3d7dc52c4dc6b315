/*
 * Serves an account's system messages page by page, and the full notice behind one of them. Both
 * read the same history, so a `MsgId` found in a message leads to its notice; an unknown one gives
 * null.
 */
import {signedIn, type Area} from '../area';
import {pageOf, type PageQuery} from './paging';
import {historyOf} from '../money/past';

export const ROLLING_NOTICES = [
  {Content: 'Top up by QR code and your money arrives within a minute.'},
  {Content: 'We will never ask for your password or PIN.'},
];

/** The system messages, and the notices that they lead to. */
export const messagesArea: Area = {
  api: {
    SourceApi: {
      '/Message/GetUserMessage': signedIn<PageQuery>(({world, account, body}) =>
        pageOf(historyOf(world, account).messages, body),
      ),
      '/Message/GetNoticeDetail': signedIn<{MsgId: number}>(
        ({world, account, body}) => historyOf(world, account).notices.find(({MsgId}) => MsgId === body.MsgId) ?? null,
      ),
    },
  },
};
