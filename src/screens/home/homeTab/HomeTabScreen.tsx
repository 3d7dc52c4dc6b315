import {createRef} from 'react';
import {StyleSheet} from 'react-native';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {ICONS} from '@/core/look/icons';
import {THEME_PALETTES} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import type {PageName} from '@/core/navigation/pages';
import {CONTACTS_PAGES} from '@/core/navigation/routeKinds';
import {Toast} from '@/core/overlay/Toast';
import {openServicePage, ServicePage} from '@/core/service/customerService';
import type {RootState} from '@/core/store/state';
import {openScanner} from '@/domain/friends/openScanner';
import {t} from '@/i18n';
import {RewardPopup, type RewardPopupHandle} from '../reward/RewardPopup';
import {readNotice} from '../systemMessages/messageCalls';
import type {MessageActions} from '../systemMessages/MessageListScreen';
import {MessageType, type ExtendedData} from '../systemMessages/systemMessage';
import {BaseHomeTab} from './BaseHomeTab';
import type {Scrolling} from './ScrollingText';

const OTHER_TABS: readonly PageName[] = [...CONTACTS_PAGES, 'games', 'transferRecord', 'my'];

const select = ({app}: RootState) => ({noticeNum: app.noticeNum});

/** The home tab of cash users. */
export class HomeTabScreen extends BaseHomeTab<ReturnType<typeof select>> {
  static select = select;

  protected readonly offersPasswordChange = true;

  private rewardPopup = createRef<RewardPopupHandle>();

  protected scrollingOf(notices: string[]): Scrolling {
    return {text: notices.join(' ').replace(/[\r\n]/g, ''), mode: 'continuous', delay: 0};
  }

  protected reloadsAfter(route: PageName) {
    return OTHER_TABS.includes(route);
  }

  protected takeNotices(notices: string[]) {
    if (notices.join('') !== this.state.runMessage.join('')) super.takeNotices(notices);
  }

  protected messageActions(): MessageActions {
    const showInFull = ({Title, Content, Summary}: ExtendedData) => this.showNotice(Title, Content || Summary);
    return {
      ...super.messageActions(),
      friendReply: () => this.navPush('friendNew', {type: MessageType.friendReply}),
      frequentLogins: () => this.navPush('passwordChange'),
      platformNotice: showInFull,
      reward: (reward, onNotice) => {
        if (onNotice) this.props.dispatch(readNotice(reward, showInFull));
        else this.rewardPopup.current?.handleRewardQuery(reward);
      },
      serviceReply: () => this.props.dispatch(openServicePage(ServicePage.HISTORY)),
    };
  }

  handleToastShow = () => {
    const entries = [
      {title: t('page.Common_Scan1'), open: () => openScanner(this)},
      {title: t('page.Red_Receive_AngPao'), open: () => this.navPush('redReceiveCode')},
    ];
    Toast.showPopMenu(entries, this.props.theme, (index) => entries[index]?.open());
  };

  /** @unused */
  showFriendMenu() {
    Toast.showPopMenu([{title: t('page.Friend_New')}], this.props.theme, () => this.navPush('friendNew'));
  }

  render() {
    const right = (
      <DebouncedTouchable aria-label={t('page.Common_More')} onPress={this.handleToastShow} style={styles.plus}>
        <SvgIcon name={ICONS.vq_muc_add} size={18} color={THEME_PALETTES[this.props.theme].txtDarkColor} />
      </DebouncedTouchable>
    );
    return (
      <>
        {this.renderTab({right})}
        <RewardPopup ref={this.rewardPopup} />
      </>
    );
  }
}

const styles = StyleSheet.create({
  plus: {alignSelf: 'stretch', justifyContent: 'center', paddingHorizontal: StyleConstants.designSpace_Big},
});
