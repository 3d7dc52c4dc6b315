import {Page} from '@/components/page/Page';
import {SettingRow} from '@/components/rows/SettingRow';
import {isCreditUser} from '@/components/transactions/records';
import {LocalDbService} from '@/core/database/localDbService';
import {ICONS} from '@/core/look/icons';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {ask} from '@/core/overlay/alerts';
import {Toast} from '@/core/overlay/Toast';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import {EventHub} from '@/core/store/eventHub';
import type {RootState} from '@/core/store/state';
import {CHAT_PATIENCE_MS} from '@/domain/chat/openRoom';
import {doChatIdGet, type OpenedChat} from '@/domain/friends/friendChat';
import {t} from '@/i18n';
import {GATE_MODES, handleRealNameCheck} from '../friendGate';
import {doDelete, openTransfer} from '../friendSteps';
import {asFriend, doChatUpdate} from './friendRecord';
import {ProfileButton, ProfileHead} from './profileParts';

const select = ({user}: RootState) => ({mayTransfer: !isCreditUser(user.UserType)});

type State = {Name: string};

export class FriendDetailScreen extends BaseScreen<'friendDetail', ReturnType<typeof select>, State> {
  static select = select;

  private readonly friend = asFriend(this.props.params);

  state: State = {Name: this.friend.Name};

  /** The record is fresh from the server, which the list and the chat may not be. */
  componentDidMount() {
    LocalDbService.updateContactChat(this.readState().user.Code, this.friend);
    this.props.dispatch(doChatUpdate(this.friend));
  }

  private readonly editAlias = () =>
    this.navPush('aliasChange', {
      ...this.props.params,
      Name: this.state.Name,
      callback: ({alias}) => this.setState({Name: alias}),
    });

  /** The tabs open the room, since another one may lie below this screen. */
  private readonly chat = () => {
    const {dispatch, params} = this.props;
    const {FriendUserId: chatCode, AvatarImg, AvatarId} = this.friend;
    const partner = {chatCode, chatName: this.state.Name, avatars: AvatarImg || String(AvatarId)};
    const open = (payload: OpenedChat) => {
      if (!this.isOnTop()) return;
      dispatch({type: ACTION_TYPES.CHAT_GO_ROOM, payload});
      EventHub.emitChatFromMuc({AccessCode: params.AccessCode ?? undefined, Currency: params.Currency ?? undefined});
    };
    dispatch(doChatIdGet(partner, open, {patience: CHAT_PATIENCE_MS}));
  };

  private readonly transfer = () =>
    handleRealNameCheck(this, GATE_MODES.transfer, () => openTransfer(this, this.props.params));

  private readonly remove = () =>
    this.props.dispatch(
      doDelete(this.friend.FriendUserId, () => {
        Toast.showSuccess({title: t('page.Common_Delete_Success')});
        this.navPop();
      }),
    );

  render() {
    const {theme, params, mayTransfer} = this.props;
    return (
      <Page theme={theme} title={t('page.Common_Detail')}>
        <ProfileHead theme={theme} player={params} name={this.state.Name} />
        <SettingRow
          theme={theme}
          title={t('page.Common_Edit_Alias')}
          hasLine={false}
          top={8}
          callback={this.editAlias}
        />
        <ProfileButton theme={theme} icon={ICONS.vq_action_chat} title={t('page.Common_Chat')} onPress={this.chat} />
        {mayTransfer && (
          <ProfileButton
            theme={theme}
            icon={ICONS.vq_action_transfer}
            title={t('page.Transfer')}
            onPress={this.transfer}
          />
        )}
        <ProfileButton
          deletes
          theme={theme}
          title={t('page.Friend_Delete')}
          onPress={() => ask(this, t('page.DeletePrompt'), this.remove)}
        />
      </Page>
    );
  }
}
