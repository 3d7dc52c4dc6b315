import {LocalDbService} from '@/core/database/localDbService';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {failureCode, type Failure} from '@/core/network/callApi';
import {PressGuard} from '@/core/network/PressGuard';
import {showFailure} from '@/core/network/showFailure';
import {tell} from '@/core/overlay/alerts';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import type {RootState} from '@/core/store/state';
import {doChatIdGet} from '@/domain/friends/friendChat';
import type {NewMember} from '@/domain/groups/groupRecords';
import {resultText, t} from '@/i18n';
import {limitTip, namedContact} from '../members';
import {SelectableContactList} from '../select/SelectableContactList';
import {Selection} from '../select/Selection';
import {createGroup, inviteMembers, type Arrival} from './joinCalls';
import {invitableSections} from './joinRules';

const NOT_ALLOWED = 'E104';

/** The form whose user has asked for a group last: he may have left another while that group was being made. */
let waiting: Arrival | undefined;

/** Contacts are chosen for the open group, for a new one, or one of them for a chat of two. */
export class MucSelScreen extends BaseScreen<'mucSel', {limit: number}> {
  static select = ({app}: RootState) => ({limit: app.ChatGroup?.SingleInviteMaxLimit ?? 0});

  private readonly selection = new Selection();
  private readonly guard = new PressGuard(this.props.dispatch, `groups of ${this.readState().user.Code}`);
  private readonly present = (this.props.params.memberArr ?? []).map(namedContact);
  private readonly sections = this.readContacts();

  private readContacts() {
    const {user, app} = this.readState();
    const circle = {currency: user.Currency, brands: app.AccessCodeArray};
    const fixed = this.present.map(({UserId}) => UserId);
    return invitableSections(LocalDbService.getContacts(user.Code).get(), circle, fixed);
  }

  private addToGroup = (chosen: NewMember[]) => {
    const close = () => this.navPop();
    const failCatch = (failure: Failure) =>
      failureCode(failure) === NOT_ALLOWED ? tell(this, {title: resultText(NOT_ALLOWED)}) : showFailure(failure);
    const putForward = () =>
      tell(this, {title: t('page.Muc_Invite_Wait'), confirmAction: close, autoCloseAction: close});
    this.guard.run((dispatch) => dispatch(inviteMembers(chosen, {added: close, putForward, failCatch})));
  };

  private startChat = (chosen: NewMember[]) => {
    const {present} = this;
    const [only] = chosen;
    if (only && chosen.length === 1 && !present.length) return this.chatWith(only);
    waiting = {
      isAwaited: () => this.isOnTop(),
      open: () => (present.length ? this.navBack('chatRoom') : this.navReplace('chatRoom')),
    };
    const create = createGroup([...present, ...chosen], {
      isAwaited: () => Boolean(waiting?.isAwaited()),
      open: () => waiting?.open(),
    });
    this.guard.run((dispatch) => dispatch(create));
  };

  private chatWith({UserId, NickName, Avatar}: NewMember) {
    const {dispatch} = this.props;
    dispatch(
      doChatIdGet({chatCode: UserId, chatName: NickName, avatars: String(Avatar)}, (payload) => {
        if (!this.isOnTop()) return;
        dispatch({type: ACTION_TYPES.CHAT_GO_ROOM, payload});
        this.navReplace('chatRoom');
      }),
    );
  }

  render() {
    const {theme, limit, params} = this.props;
    // A new group counts its first members, the user among them.
    const defaultLen = params.isMuc ? 0 : this.present.length + 1;
    return (
      <SelectableContactList
        hasLetters
        theme={theme}
        title={t('page.Muc_Contacts_Add')}
        selection={this.selection}
        sections={this.sections}
        maxNumber={limit - defaultLen}
        limitCb={() => tell(this, {title: limitTip(limit)})}
        bar={{defaultLen, isAlwaysShown: !params.isMuc, onConfirm: params.isMuc ? this.addToGroup : this.startChat}}
      />
    );
  }
}
