import {codeTable} from '../../../components/transactions/codeTable';
import type {TextKey} from '../../../i18n';

/** The `PushType` of a notice. */
const PushType = {
  FRIEND_REQUEST: '1',
  TRANSACTION: '2',
  ORDER: '3',
  SYSTEM: '4',
  FRIEND_REPLY: '5',
  CHAT: '6',
  FORCED_LOGOUT: '7',
  GROUP_CHAT: '8',
  REAL_NAME: '10',
  SERVICE_REPLY: '11',
  REWARD: '13',
  KIOSK_PAYOUT: '100',
  COUNTERS: '102',
} as const;

const BILLS = [PushType.TRANSACTION, PushType.ORDER];
const CHATS = [PushType.CHAT, PushType.GROUP_CHAT];

export type ReceivedRule = {
  /** Whose `UserCode` the notice must carry: the user's, the user's if it has one at all, or whoever's. */
  addressee: 'user' | 'userOrNobody' | 'anybody';
  /** Whether the server is asked for its pending counts afterwards. */
  refreshes: boolean;
} & (
  | {
      effect: 'alert' | 'chatAlert';
      title: TextKey;
      /** What the View button shows. Without it the alert can only be closed. */
      view?: 'records' | 'reward';
    }
  | {effect: 'kioskDialog' | 'logOut' | 'none'}
);

const OWN_ALERT = {addressee: 'user', effect: 'alert', refreshes: true} as const;
const PUBLIC_ALERT = {...OWN_ALERT, addressee: 'anybody'} as const;

/** What a notice does that comes while the app runs. */
export const receivedRule = codeTable<ReceivedRule | undefined>(
  [
    [[PushType.FRIEND_REQUEST], {...OWN_ALERT, title: 'page.Common_Push_AddFriend_Message'}],
    [[PushType.FRIEND_REPLY], {...OWN_ALERT, title: 'page.Common_Push_Friend_Message'}],
    [BILLS, {...OWN_ALERT, title: 'page.AngPao_System_Reward_Tip1', view: 'records'}],
    [[PushType.REWARD], {...OWN_ALERT, title: 'page.AngPao_System_Reward_Tip1', view: 'reward'}],
    [[PushType.SYSTEM, PushType.REAL_NAME], {...PUBLIC_ALERT, title: 'page.Common_Push_System_Message'}],
    [[PushType.SERVICE_REPLY], {...PUBLIC_ALERT, title: 'page.Common_Push_Service_Message'}],
    [CHATS, {addressee: 'anybody', effect: 'chatAlert', refreshes: false, title: 'page.Common_Push_Chat_Message'}],
    [[PushType.FORCED_LOGOUT], {addressee: 'userOrNobody', effect: 'logOut', refreshes: false}],
    [[PushType.KIOSK_PAYOUT], {addressee: 'user', effect: 'kioskDialog', refreshes: true}],
    [[PushType.COUNTERS], {addressee: 'user', effect: 'none', refreshes: true}],
  ],
  undefined,
);

export type OpenedStep = 'friendRequests' | 'records' | 'systemMessages' | 'contacts' | 'chats' | 'logOut';

/** Where a notice leads that the user opens from the system tray. */
export const openedStep = codeTable<OpenedStep | undefined>(
  [
    [[PushType.FRIEND_REQUEST], 'friendRequests'],
    [BILLS, 'records'],
    [[PushType.SYSTEM, PushType.REAL_NAME, PushType.SERVICE_REPLY, PushType.REWARD], 'systemMessages'],
    [[PushType.FRIEND_REPLY], 'contacts'],
    [CHATS, 'chats'],
    [[PushType.FORCED_LOGOUT], 'logOut'],
  ],
  undefined,
);

/** A notice for the account that used this phone before may come late. */
export function isAddressed(addressee: ReceivedRule['addressee'], noticeCode: string | undefined, userCode: string) {
  if (addressee === 'anybody') return true;
  return noticeCode ? noticeCode === userCode : addressee === 'userOrNobody';
}
