import type {OpenChat} from '@/core/chat/chatRow';
import {INPUT_PATTERNS} from '@/core/config/patterns';
import type {Opener} from '@/core/navigation/opener';
import {failureCode, type Failure} from '@/core/network/callApi';
import {showFailure} from '@/core/network/showFailure';
import {tell, type AlertOwner} from '@/core/overlay/alerts';
import {doFriendAdd, doUserGet, IS_FRIEND, REQUEST_REFUSALS, type SinglePlayerInfo} from '@/domain/friends/players';
import {resultText, t} from '@/i18n';

const ALREADY_FRIENDS = 'E177';

/** A chat knows neither its partner's UID nor his currency. */
function withPartner(screen: Opener, {chatCode}: OpenChat, open: (partner: SinglePlayerInfo) => void) {
  screen.props.dispatch(doUserGet(chatCode, (partner) => screen.isOnTop() && open(partner)));
}

export function openPartnerDetails(screen: Opener, chat: OpenChat, AccessCode: string | null | undefined) {
  withPartner(screen, chat, ({Status, FullName, UID, Currency}) => {
    // The alias of a former friend is nobody else's business, and his own name is no longer stored.
    const Name = Status === IS_FRIEND ? chat.chatName : FullName;
    const memberArr = [{Name, FriendUserCode: chat.chatCode, AvatarId: chat.avatars}];
    screen.navPush('mucPre', {memberArr, UID, Currency, AccessCode});
  });
}

export function openTransfer(screen: Opener, chat: OpenChat) {
  const avatar = chat.avatars ?? '';
  const AvatarImg = INPUT_PATTERNS.number.test(avatar) ? '' : avatar;
  const payee = {NickName: chat.chatName, FriendUserId: chat.chatCode, AvatarId: avatar, AvatarImg};
  withPartner(screen, chat, ({UID}) => screen.navPush('transfer', {...payee, UID}));
}

/** Asks the partner to be the user's friend. */
export function addPartner(screen: Opener & AlertOwner, userId: string, onAlreadyFriends: () => void) {
  const failCatch = (failure: Failure) => {
    const code = failureCode(failure);
    if (REQUEST_REFUSALS.includes(code)) return tell(screen, {title: resultText(code)});
    if (code !== ALREADY_FRIENDS) return showFailure(failure);
    onAlreadyFriends();
    tell(screen, {title: t('page.Player_Add_Tip')});
  };
  screen.props.dispatch(doFriendAdd(userId, () => tell(screen, {title: t('page.Friend_Add_Tip')}), {failCatch}));
}
