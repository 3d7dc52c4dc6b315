import {refuse, signedIn, type Area} from '../area';
import {ACCOUNTS} from '../world';
import {historyOf} from './history';

export const ROLLING_NOTICES = [
  {Content: 'Top up by QR code and your money arrives within a minute.'},
  {Content: 'We will never ask for your password or PIN.'},
];

const VERIFIED = 0;
const WAITING = 1;
const NEVER_APPLIED = -1;

/** Everybody else is verified. */
const REAL_NAME_STATUSES: Partial<Record<string, number>> = {
  [ACCOUNTS.indonesianPlayer.Code]: WAITING,
  [ACCOUNTS.playerWithoutPin.Code]: NEVER_APPLIED,
};

const NOT_FOUND = 'E106';

/** The system messages, and the records that they lead to. */
export const messagesArea: Area = {
  api: {
    SourceApi: {
      '/Message/GetUserMessage': signedIn<{Row?: number; PageSize: number}>(({world, account, body}) => {
        const {Row = 1, PageSize} = body;
        const {messages} = historyOf(world, account);
        return {total: messages.length, rows: messages.slice((Row - 1) * PageSize, Row * PageSize)};
      }),
      '/Message/GetNoticeDetail': signedIn<{MsgId: number}>(
        ({world, account, body}) => historyOf(world, account).notices.find(({MsgId}) => MsgId === body.MsgId) ?? null,
      ),
    },
    WalletApi: {
      '/Account/GetSingleTransactionDetail': signedIn<{TransactionFlowNumber: string; ActionDate: string}>(
        ({world, account, body}) =>
          historyOf(world, account).transactions.find(
            (each) =>
              each.TransactionFlowNumber === body.TransactionFlowNumber && each.TransactionDate === body.ActionDate,
          ) ?? refuse(NOT_FOUND),
      ),
    },
    OrderUrl: {
      '/Order/GetUserOrderDetail': signedIn<{FlowNumber: string}>(
        ({world, account, body}) =>
          historyOf(world, account).orders.find(({OrderCode}) => OrderCode === body.FlowNumber) ?? refuse(NOT_FOUND),
      ),
    },
    APIUrl: {
      '/RealName/GetUserRealNameInfo': signedIn(({account}) => {
        const UserIsRealNameStatus = REAL_NAME_STATUSES[account.Code] ?? VERIFIED;
        return {UserIsRealNameStatus, RealName: UserIsRealNameStatus === NEVER_APPLIED ? '' : account.NickName};
      }),
    },
  },
};
