import type {ReactNode} from 'react';
import {View} from 'react-native';
import {Draft} from '@/components/form/Draft';
import {NavBar} from '@/components/navBar/NavBar';
import {isCreditUser} from '@/components/transactions/records';
import {isSameList} from '@/core/basics/isSameList';
import type {ChatRow} from '@/core/chat/chatRow';
import {LocalDbService} from '@/core/database/localDbService';
import {CommonStyles} from '@/core/look/commonStyles';
import type {PageName} from '@/core/navigation/pages';
import {ReturnWatcher} from '@/core/navigation/ReturnWatcher';
import {openRoom} from '@/domain/chat/openRoom';
import {friendAs} from '@/domain/chat/partner';
import {openGroup} from '@/domain/groups/groupRows';
import {t} from '@/i18n';
import {UnreadChats} from '../conversations/UnreadChats';
import {doRunMessageGet} from '../runMessages';
import {MessageListScreen} from '../systemMessages/MessageListScreen';
import {NoticeMarquee} from './NoticeMarquee';
import type {Scrolling} from './ScrollingText';

declare module '@/core/navigation/params' {
  interface RouteParams {
    /** Each `notice` that leads here is a new record. */
    home: {notice?: object};
  }
}

type State = {runMessage: string[]};

const LIST_ID = 'SystemList';

/** The first tab of every tab set: rolling notices and unread chats above the system messages. */
export abstract class BaseHomeTab<StoreProps extends {noticeNum: number}> extends MessageListScreen<
  'home',
  StoreProps,
  State
> {
  state: State = {runMessage: []};

  /** Flipping `hasNew` loads the first page again. */
  private readonly news = new Draft({hasNew: true});
  /** The counter as it stood at the last reload. Choosing the tab also clears it, and one reload is enough for both. */
  private reloadedAt = this.props.noticeNum;

  protected abstract scrollingOf(notices: string[]): Scrolling;

  /** Whether the list is read again when the user comes back from this route. */
  protected abstract reloadsAfter(route: PageName): boolean;

  componentDidMount() {
    this.handleRunMessage();
  }

  componentDidUpdate({params}: BaseHomeTab<StoreProps>['props']) {
    if (this.reloadedAt !== this.props.noticeNum || params.notice !== this.props.params.notice) this.reloadMessages();
  }

  private reloadMessages() {
    this.reloadedAt = this.props.noticeNum;
    this.news.set({hasNew: !this.news.value.hasNew});
  }

  private handleReturn = (from: PageName) => {
    if (this.reloadsAfter(from)) this.reloadMessages();
    this.handleRunMessage();
  };

  handleRunMessage() {
    this.props.dispatch(
      doRunMessageGet(({RollingMessageList: rows}) => {
        if (rows) this.takeNotices(rows.flatMap(({Content}) => Content || []));
      }),
    );
  }

  protected takeNotices(runMessage: string[]) {
    if (!isSameList(runMessage, this.state.runMessage)) this.setState({runMessage});
  }

  private readonly openChat = (row: ChatRow) => {
    if (row.isMuc) return openGroup(this, row);
    const {user} = this.readState();
    const friend = row.isUnproven ? undefined : LocalDbService.getContact(user.Code, row.chatCode);
    // Credit users have no friends to tell from others.
    const isReferrer = friend || isCreditUser(user.UserType) ? 0 : 1;
    const chat = {...row, ...(friend && friendAs(user.Code, row.chatCode)), isReferrer};
    this.props.dispatch(openRoom(chat, {AccessCode: friend?.AccessCode}));
  };

  private renderMarquee() {
    const {runMessage} = this.state;
    if (!runMessage.length) return null;
    const showAll = () => this.showNotice(undefined, runMessage.join('\n'));
    return <NoticeMarquee theme={this.props.theme} scrolling={this.scrollingOf(runMessage)} onPress={showAll} />;
  }

  protected renderTab({right, userType}: {right?: ReactNode; userType?: number}) {
    const {theme} = this.props;
    return (
      <View style={CommonStyles.fill_container(theme)}>
        <ReturnWatcher onReturn={this.handleReturn} />
        <NavBar theme={theme} leftTitle={t('page.Tab_System')} right={right} />
        {this.renderMarquee()}
        <UnreadChats theme={theme} onOpen={this.openChat} />
        {this.renderMessages({id: LIST_ID, reloadOn: this.news, userType})}
      </View>
    );
  }
}
