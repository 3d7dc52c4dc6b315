import {Page} from '@/components/page/Page';
import {ICONS} from '@/core/look/icons';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {tell} from '@/core/overlay/alerts';
import type {RootState} from '@/core/store/state';
import {doFriendAdd} from '@/domain/friends/players';
import {t} from '@/i18n';
import {GATE_MODES, handleRealNameCheck, warnOfUnverified} from '../friendGate';
import {showRequestFailure} from '../friendSteps';
import {ProfileButton, ProfileHead} from './profileParts';

const select = ({user, xmpp}: RootState) => ({Code: user.Code, isInChat: !!xmpp.currentChat});

/** The profile of somebody who is no friend yet, or the user's own. */
export class FriendAddScreen extends BaseScreen<'friendAdd', ReturnType<typeof select>> {
  static select = select;

  private readonly sendRequest = () => {
    const {FriendUserId, UserId, IsAddFriendRealName, IsFriendRealName} = this.props.params;
    if (IsAddFriendRealName && !IsFriendRealName) return warnOfUnverified(this, 'page.Real_Name_Tip_User1');
    const announce = () =>
      this.isOnTop() && tell(this, {title: t('page.Friend_Add_Tip'), confirmAction: () => this.navPop()});
    this.props.dispatch(
      doFriendAdd(FriendUserId ?? UserId ?? '', announce, {failCatch: (failure) => showRequestFailure(this, failure)}),
    );
  };

  render() {
    const {theme, params, Code, isInChat} = this.props;
    return (
      <Page theme={theme} title={t(isInChat ? 'page.Common_Detail' : 'page.Friend_Add')}>
        <ProfileHead theme={theme} player={params} name={params.FullName} />
        {params.UserId !== Code && (
          <ProfileButton
            theme={theme}
            icon={ICONS.vq_action_add}
            title={t('page.Friend_Add_Contact')}
            onPress={() => handleRealNameCheck(this, GATE_MODES.addFriend, this.sendRequest)}
          />
        )}
      </Page>
    );
  }
}
