import {formatUID} from '@/components/money/masks';
import type {BaseScreen} from '@/core/navigation/BaseScreen';
import type {Opener} from '@/core/navigation/opener';
import {failureCode, type Failure} from '@/core/network/callApi';
import {showFailure} from '@/core/network/showFailure';
import {Toast} from '@/core/overlay/Toast';
import {openPlayerCard} from '@/domain/friends/players';
import type {GroupMember} from '@/domain/groups/groupRecords';
import {t, type TextKey} from '@/i18n';
import {changeGroup, type GroupChange} from './groupChanges';
import {mayManage} from './members';

/** Every screen of the open group will do. */
type GroupScreen = Opener & Pick<BaseScreen, 'navPop' | 'readState'>;

const NO_SUCH_PLAYER = 'E254';

export function addMembers(screen: GroupScreen) {
  const {muc} = screen.readState();
  if (!mayManage(muc) && !muc.Group?.IsGroupMemberInvitation)
    return Toast.showError({title: t('page.Muc_Invite_Limit')});
  const memberArr = muc.GroupMembers.map(({UserId, FullName, AvatarId}) => ({
    FriendUserCode: UserId,
    Name: FullName,
    AvatarId,
  }));
  screen.navPush('mucSel', {isMuc: true, memberArr});
}

export function openMemberCard(screen: GroupScreen, member: GroupMember) {
  const {Code, UID} = screen.readState().user;
  if (member.UserId === Code) return screen.navPush('friendAdd', {...member, UID: formatUID(UID)});
  // That code's own text goes on to ask whether to delete the friend.
  const failCatch = (failure: Failure) =>
    showFailure(failureCode(failure) === NO_SUCH_PLAYER ? {Status: 'E107'} : failure);
  openPlayerCard(screen, member.UserId, {failCatch});
}

/** The screen closes when the toast has gone. */
export function saveAndClose(screen: GroupScreen, change: GroupChange, successText: TextKey) {
  const close = () => Toast.showSuccess({title: t(successText), callback: () => screen.navPop()});
  screen.props.dispatch(changeGroup(change, close));
}
