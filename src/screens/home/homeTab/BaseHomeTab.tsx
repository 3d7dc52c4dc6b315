import type {ReactNode} from 'react';
import {View} from 'react-native';
import {NavBar} from '@/components/navBar/NavBar';
import {CommonStyles} from '@/core/look/commonStyles';
import type {PageName} from '@/core/navigation/pages';
import type {NoParams} from '@/core/navigation/params';
import {ReturnWatcher} from '@/core/navigation/ReturnWatcher';
import {DEVICE_EVENTS, onDeviceEvent} from '@/core/store/deviceEvents';
import {t} from '@/i18n';
import {doRunMessageGet} from '../runMessages';
import {MessageListScreen} from '../systemMessages/MessageListScreen';
import {NoticeMarquee} from './NoticeMarquee';
import type {Scrolling} from './ScrollingText';

declare module '@/core/navigation/params' {
  interface RouteParams {
    home: NoParams;
  }
}

type State = {
  runMessage: string[];
  /** Flipping it loads the first page again. */
  hasNew: boolean;
};

const LIST_ID = 'SystemList';

/** The first tab of every tab set: rolling notices above the system messages. */
export abstract class BaseHomeTab<StoreProps extends {noticeNum: number}> extends MessageListScreen<
  'home',
  StoreProps,
  State
> {
  state: State = {runMessage: [], hasNew: true};

  private stopListening?: () => void;

  protected abstract scrollingOf(notices: string[]): Scrolling;

  /** Whether the list is read again when the user comes back from this route. */
  protected abstract reloadsAfter(route: PageName): boolean;

  componentDidMount() {
    this.handleRunMessage();
    this.stopListening = onDeviceEvent(DEVICE_EVENTS.NOTICE_FOLLOWED, () => this.isOnTop() && this.reloadMessages());
  }

  componentWillUnmount() {
    this.stopListening?.();
  }

  componentDidUpdate(before: StoreProps) {
    if (before.noticeNum !== this.props.noticeNum) this.reloadMessages();
  }

  // Choosing the tab also clears the counter. With an updater function those two flips would undo each other.
  private reloadMessages() {
    this.setState({hasNew: !this.state.hasNew});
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
    this.setState({runMessage});
  }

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
        {this.renderMessages({id: LIST_ID, reloadOn: {hasNew: this.state.hasNew}, userType})}
      </View>
    );
  }
}
