import {createRef} from 'react';
import {InfoDialog} from '@/components/sheets/InfoDialog';
import {BaseTabBar} from '@/core/navigation/BaseTabBar';
import type {TabName} from '@/core/navigation/routeKinds';
import {DEVICE_EVENTS, emitDeviceEvent} from '@/core/store/deviceEvents';
import type {RootState} from '@/core/store/state';
import {setContactsDot} from '@/domain/friends/contactsSync';
import {accountSummary} from '@/domain/user/accountCalls';
import {t} from '@/i18n';
import {MENU_ACTIONS} from '../centreMenu/menuActions';
import {TabCenterMenu} from '../centreMenu/TabCenterMenu';
import {RewardPopup, type RewardPopupHandle} from '../reward/RewardPopup';
import {doRunMessageGet, type RunMessages} from '../runMessages';
import {markNoticesRead} from '../session/counters';
import {Session} from '../session/Session';
import type {SessionAlert, SessionView} from '../session/sessionView';
import {TabSlots} from './TabSlots';

const select = ({user, app, xmpp, contacts}: RootState) => ({
  isSignedIn: Boolean(user.Token),
  UserType: user.UserType,
  ParentLevel: user.ParentLevel,
  hasHomeDot: xmpp.totalUnReadNum > 0 || app.noticeNum > 0,
  hasContactsDot: app.msgNum > 0 || contacts.newFriendsNum > 0,
});

type State = {
  /** While the centre menu shows. */
  menu: {activeNum: number} | null;
};

/** The tab bar of every tab set. It lives as long as the user is signed in, and so carries the session. */
export class MainTabBar extends BaseTabBar<ReturnType<typeof select>, State> {
  static select = select;

  state: State = {menu: null};

  private session?: Session;
  private alertShow = false;
  private closeInfo?: () => void;
  /** The newest activity message that a long press has learnt of. */
  private MsgId = 0;
  private readonly reward = createRef<RewardPopupHandle>();

  private readonly view: SessionView = {
    showAlert: (alert) => this.showAlert(alert),
    isAlertShown: () => this.alertShow,
    showInfo: (content) => {
      this.closeInfo = InfoDialog.show({theme: this.props.theme, content, confirmTitle: t('page.Common_Confirm')});
    },
    showReward: (reward) => this.reward.current?.handleRewardQuery(reward),
  };

  componentDidMount() {
    if (!this.props.isSignedIn) return;
    this.session = this.props.dispatch((dispatch, getState) => new Session({dispatch, getState}, this.view));
    this.session.start();
  }

  componentDidUpdate(before: this['props']) {
    const {isSignedIn, route} = this.props;
    // Maintenance signs the user out and leaves the tab set open.
    if (!isSignedIn) this.endSession();
    // A notice or a link may lead to another tab while the menu shows.
    if (this.state.menu && route.index !== before.route.index) this.setState({menu: null});
  }

  componentWillUnmount() {
    this.endSession();
  }

  private endSession() {
    this.session?.end();
    this.session = undefined;
    this.closeInfo?.();
  }

  private showAlert({confirmAction, ...texts}: SessionAlert) {
    const closed = () => (this.alertShow = false);
    this.alertShow = true;
    this.alert.show({
      ...texts,
      theme: this.props.theme,
      confirmAction() {
        closed();
        confirmAction?.();
      },
      cancelAction: closed,
      autoCloseAction: closed,
    });
  }

  private readonly selectTab = (tab: TabName) => {
    const {dispatch} = this.props;
    if (tab === 'my') return this.openMyTab();
    if (tab === 'home') dispatch(markNoticesRead());
    if (tab === 'contacts') dispatch(setContactsDot(0));
    if (tab === 'games') emitDeviceEvent(DEVICE_EVENTS.GAMES_ALL);
    this.jumpTo(tab);
  };

  /** With fresh balances if they can be had. In any case: the way to sign out stands behind it. */
  private openMyTab() {
    const open = () => this.jumpTo('my');
    const {Currency} = this.readState().user;
    this.props.dispatch(accountSummary.ask({Currency}, open, open));
  }

  private readonly showMenus = () =>
    this.props.dispatch(
      doRunMessageGet(
        (news) => this.showMenuWith(news),
        () => this.showMenuWith({}),
      ),
    );

  private showMenuWith({MsgId, Count}: RunMessages) {
    this.MsgId = MsgId ?? this.MsgId;
    // Nothing kept the user from opening a screen while the server was asked.
    if (this.isOnTop()) this.setState({menu: {activeNum: Count ?? 0}});
  }

  private readonly handleMenuAction = (key: keyof typeof MENU_ACTIONS) =>
    this.props.dispatch(MENU_ACTIONS[key](this.MsgId));

  render() {
    const {theme, route, UserType, ParentLevel, hasHomeDot, hasContactsDot} = this.props;
    const {menu} = this.state;
    return (
      <>
        <TabSlots
          theme={theme}
          userType={UserType}
          currentIndex={route.index}
          dots={{home: hasHomeDot, contacts: hasContactsDot}}
          onSelect={this.selectTab}
          onCentreLongPress={this.showMenus}
        />
        {menu && (
          <TabCenterMenu
            theme={theme}
            userType={UserType}
            ParentLevel={ParentLevel}
            activeNum={menu.activeNum}
            callback={this.handleMenuAction}
            onClose={() => this.setState({menu: null})}
          />
        )}
        <RewardPopup ref={this.reward} />
      </>
    );
  }
}
