import {FLOW_TYPES} from '@/components/codes/flowTypes';
import {isCreditUser} from '@/components/transactions/records';
import {INPUT_PATTERNS} from '@/core/config/patterns';
import {LocalDbService} from '@/core/database/localDbService';
import type {Contact} from '@/core/database/schema';
import {API_PATHS} from '@/core/network/apiPaths';
import {callApi, failureCode, isOutOfReach, type Failure} from '@/core/network/callApi';
import {showFailure} from '@/core/network/showFailure';
import {tell} from '@/core/overlay/alerts';
import {Toast} from '@/core/overlay/Toast';
import type {AppThunk} from '@/core/store/state';
import {CHAT_PATIENCE_MS, openRoom} from '@/domain/chat/openRoom';
import {storedChatWith} from '@/domain/friends/friendChat';
import {doUserGet, IS_FRIEND, REQUEST_REFUSALS, type SinglePlayerInfo} from '@/domain/friends/players';
import {REFUSED} from '@/domain/payment/refusals';
import {withAccount} from '@/domain/user/accountCalls';
import {resultText, t} from '@/i18n';
import {GATE_MODES, handleRealNameCheck, warnOfUnverified, type FriendScreen} from './friendGate';

/** Ends the friendship on the server, and only then on the phone. The chat with him stays. */
export const doDelete =
  (FriendUserCode: string, then?: () => void, noRepeat = true): AppThunk =>
  (dispatch, getState) =>
    dispatch(
      callApi({
        api: API_PATHS.API_DELETE_CONTACTS,
        body: JSON.stringify({UserId: FriendUserCode}),
        noRepeat,
        success() {
          LocalDbService.deleteContact(getState().user.Code, {FriendUserCode});
          then?.();
        },
      }),
    );

export type FriendLookUp = {
  onFriend: (friend: SinglePlayerInfo) => void;
  /** The server no longer counts him as a friend. */
  onStranger: () => void;
  failCatch?: (failure: Failure) => void;
  noRepeat?: boolean;
};

/** Asks for a listed friend's record. An empty answer proves nothing, so it must not end in his removal. */
export function lookUpFriend(screen: FriendScreen, userId: string, {onFriend, onStranger, ...handling}: FriendLookUp) {
  function follow(player: SinglePlayerInfo) {
    if (!screen.isOnTop()) return;
    if (!Object.keys(player).length) showFailure({Status: 'E100'});
    else if (player.Status === IS_FRIEND) onFriend(player);
    else onStranger();
  }
  screen.props.dispatch(doUserGet(userId, follow, {...handling, patience: CHAT_PATIENCE_MS}));
}

/** What a tap on a friend does whose record can't be had: without the platform, the chat with him can still be read. */
export function openStoredChat(screen: FriendScreen, friend: Contact, failure: Failure) {
  const chat = isOutOfReach(failure) && storedChatWith(screen.readState(), friend.FriendUserCode);
  if (!chat) return showFailure(failure);
  const {AccessCode, Currency} = friend;
  if (screen.isOnTop()) screen.props.dispatch(openRoom(chat, {AccessCode, Currency}));
}

export const tellNoFriend = (screen: FriendScreen, confirmAction?: () => void) =>
  tell(screen, {title: t('page.Friend_No_Tip'), confirmAction});

export function openTransfer(screen: FriendScreen, friend: SinglePlayerInfo) {
  if (friend.IsTransferRealName && !friend.IsFriendRealName) warnOfUnverified(screen, 'page.Real_Name_Tip_Transfer');
  else withAccount(screen, () => screen.navPush('transfer', {...friend, NickName: friend.FullName}));
}

/** What the transfer button of a listed friend does. `lookUp` hands on his present record. */
export function transferFromList(screen: FriendScreen, lookUp: (onFriend: FriendLookUp['onFriend']) => void) {
  if (isCreditUser(screen.readState().user.UserType)) return showFailure({Status: REFUSED.payeeBarred});
  handleRealNameCheck(screen, GATE_MODES.transfer, () => lookUp((friend) => openTransfer(screen, friend)), {
    type: FLOW_TYPES.REAL_NAME_AUTH_TOP,
  });
}

/** Why a friend request was not sent. */
export function showRequestFailure(screen: FriendScreen, failure: Failure) {
  const code = failureCode(failure);
  if (REQUEST_REFUSALS.includes(code) && screen.isOnTop()) tell(screen, {title: resultText(code)});
  else showFailure(failure);
}

/** Whether the server is to be asked for this text. If not, the user is told why. */
export function acceptsSearch(text: string) {
  const isAccount = INPUT_PATTERNS.emailCheck.test(text) || INPUT_PATTERNS.uid1.test(text);
  if (!isAccount) Toast.showError({title: t('page.Login_Account_Tip')});
  return isAccount;
}
