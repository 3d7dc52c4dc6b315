import {codeTable, isOneOf} from '@/components/transactions/codeTable';
import {ORDER_STATUS} from '@/components/transactions/orderStatus';
import {DEVICE_EVENTS, type DeviceEvent} from '@/core/store/deviceEvents';
import type {TextKey} from '@/i18n';
import {PushType} from '../pushTypes';

const {ACCOUNT_CHANGED, FRIENDS_CHANGED} = DEVICE_EVENTS;
const BILLS = [PushType.transaction, PushType.order];
const CHATS = [PushType.chat, PushType.group];

type ReceivedRule = {
  /** Whose `UserCode` the notice must carry: the user's, the user's if it has one at all, or whoever's. */
  addressee: 'user' | 'userOrNobody' | 'anybody';
  /** Whether the server is asked for its pending counts afterwards. */
  refreshes: boolean;
  /** What it tells of, which the screen in front may show. */
  changes?: DeviceEvent;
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
const UNNAMED_ALERT = {...OWN_ALERT, addressee: 'userOrNobody'} as const;

/** What a notice does that comes while the app runs. */
export const receivedRule = codeTable<ReceivedRule | undefined>(
  [
    [[PushType.friendRequest], {...OWN_ALERT, changes: FRIENDS_CHANGED, title: 'page.Common_Push_AddFriend_Message'}],
    [[PushType.friendReply], {...OWN_ALERT, changes: FRIENDS_CHANGED, title: 'page.Common_Push_Friend_Message'}],
    [BILLS, {...OWN_ALERT, changes: ACCOUNT_CHANGED, title: 'page.AngPao_System_Reward_Tip1', view: 'records'}],
    [[PushType.reward], {...OWN_ALERT, title: 'page.AngPao_System_Reward_Tip1', view: 'reward'}],
    [[PushType.system], {...OWN_ALERT, addressee: 'anybody', title: 'page.Common_Push_System_Message'}],
    [[PushType.realNameResult], {...UNNAMED_ALERT, changes: ACCOUNT_CHANGED, title: 'page.Common_Push_System_Message'}],
    [[PushType.serviceReply], {...UNNAMED_ALERT, title: 'page.Common_Push_Service_Message'}],
    [CHATS, {addressee: 'userOrNobody', effect: 'chatAlert', refreshes: false, title: 'page.Common_Push_Chat_Message'}],
    [[PushType.forcedLogout], {addressee: 'userOrNobody', effect: 'logOut', refreshes: false}],
    [[PushType.kioskPayout], {addressee: 'user', effect: 'kioskDialog', refreshes: true, changes: ACCOUNT_CHANGED}],
    [[PushType.counters], {addressee: 'user', effect: 'none', refreshes: true, changes: FRIENDS_CHANGED}],
  ],
  undefined,
);

const ENDED = [...ORDER_STATUS.successful, ...ORDER_STATUS.failed, ...ORDER_STATUS.cancelled];

/** Notices come at the end of an order. One that goes on says so. */
export const hasEnded = (Status: string | null | undefined) => !Status || isOneOf(Status, ENDED);

export type OpenedStep = 'friendRequests' | 'records' | 'systemMessages' | 'contacts' | 'chats' | 'logOut';

/** Where a notice leads that the user opens from the system tray. */
export const openedStep = codeTable<OpenedStep | undefined>(
  [
    [[PushType.friendRequest], 'friendRequests'],
    [BILLS, 'records'],
    [[PushType.system, PushType.realNameResult, PushType.serviceReply, PushType.reward], 'systemMessages'],
    [[PushType.friendReply], 'contacts'],
    [CHATS, 'chats'],
    [[PushType.forcedLogout], 'logOut'],
  ],
  undefined,
);

/** A notice for the account that used this phone before may come late. */
export function isAddressed(addressee: ReceivedRule['addressee'], noticeCode: string | undefined, userCode: string) {
  if (addressee === 'anybody') return true;
  return noticeCode ? noticeCode === userCode : addressee === 'userOrNobody';
}
