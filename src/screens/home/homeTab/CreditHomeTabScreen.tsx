import type {RootState} from '@/core/store/state';
import {readNewestMessage} from '../systemMessages/messageCalls';
import type {SystemMessage} from '../systemMessages/systemMessage';
import {BaseHomeTab} from './BaseHomeTab';
import type {Scrolling} from './ScrollingText';

const MS_PER_CHARACTER = 250;

const select = ({app, user}: RootState) => ({noticeNum: app.noticeNum, UserType: user.UserType});

/** The home tab of credit members and credit players, who have no scanner, red packets or rewards. */
export class CreditHomeTabScreen extends BaseHomeTab<ReturnType<typeof select>> {
  static select = select;

  newestMessage?: SystemMessage;

  componentDidMount() {
    super.componentDidMount();
    this.props.dispatch(readNewestMessage((message) => (this.newestMessage = message)));
  }

  protected scrollingOf(notices: string[]): Scrolling {
    const text = notices.join(' ');
    return {text, mode: 'auto', delay: 1000, duration: text.length * MS_PER_CHARACTER};
  }

  protected reloadsAfter() {
    return true;
  }

  render() {
    return this.renderTab({userType: this.props.UserType});
  }
}
