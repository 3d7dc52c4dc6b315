import {isCreditUser} from '@/components/transactions/records';
import {msSince} from '@/core/basics/dateUtil';
import {asInteger, asText, type LooseRecord} from '@/core/chat/looseValues';
import {closeCards, navigateTo, pushRoute} from '@/core/navigation/navActions';
import {canGoBack, currentPath, isInGame, mainStack, NavUtil} from '@/core/navigation/navUtil';
import type {PageName} from '@/core/navigation/pages';
import type {ParamsArgument} from '@/core/navigation/params';
import {silently} from '@/core/network/showFailure';
import {doLogout} from '@/core/session/doLogout';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import {emitDeviceEvent} from '@/core/store/deviceEvents';
import {handleContactsRefresh, setContactsDot} from '@/domain/friends/contactsSync';
import {doUserInfoGet} from '@/domain/user/accountCalls';
import {hasWallet} from '@/domain/wallet/walletCalls';
import {fillText, t, type TextKey} from '@/i18n';
import type {PushNotice} from '@/platform/services/push.types';
import type {StoreAccess} from '../connection/chatSession';
import {doPushOfflineGet, markNoticesRead} from '../session/counters';
import type {SessionView} from '../session/sessionView';
import {hasEnded, isAddressed, openedStep, receivedRule, type OpenedStep} from './noticeRules';
import {NoticeSound} from './noticeSound';

const CHAT_ALERT_GAP_MS = 10_000;

/** Whoever waits longer after his tap has turned to something else. */
const PATIENCE_MS = 3000;

/** The `BillType` of a top-up, a withdrawal and a wallet top-up. */
const ORDER_BILLS = [1, 2, 18];

/** What the push notices of one session do. */
export class Notices {
  /** When the last chat alert showed. */
  private showTime = -Infinity;
  private isLoggingOut = false;

  constructor(
    private readonly store: StoreAccess,
    private readonly view: SessionView,
    private readonly refreshCounters: () => void,
  ) {}

  readonly onReceived = ({data, isAppInFocus}: PushNotice) => {
    const {user, nav} = this.store.getState();
    if (!user.Token || !data || NavUtil.getCurrentNav(nav) === 'game') return;
    const rule = receivedRule(asText(data.PushType));
    if (!rule || !isAddressed(rule.addressee, asText(data.UserCode), user.Code)) return;

    const views = {records: () => this.showRecords(data), reward: () => this.view.showReward(data)};
    const mayAlert = isAppInFocus && !this.view.isAlertShown();
    if (rule.effect === 'alert' && mayAlert) this.announce(rule.title, rule.view && views[rule.view]);
    if (rule.effect === 'chatAlert' && mayAlert) this.announceChat(rule.title);
    if (rule.effect === 'kioskDialog') this.view.showInfo(kioskText(data));
    if (rule.effect === 'logOut') this.handleLogOut();
    if (rule.refreshes) this.refreshCounters();
    if (rule.changes) emitDeviceEvent(rule.changes);
    if (rule.effect === 'alert' && rule.view === 'records') this.noteCurrency(asText(data.Currency));
  };

  /** The first money in a currency has opened a wallet, which the account's record lists. */
  private noteCurrency(currency: string | null | undefined) {
    if (currency && !hasWallet(this.store.getState(), currency))
      this.store.dispatch(doUserInfoGet(undefined, silently));
  }

  readonly onOpened = ({data, isAppInFocus}: PushNotice) => {
    const {user, nav} = this.store.getState();
    if (isAppInFocus || !user.Token || !data) return;
    const step = openedStep(asText(data.PushType));
    // Nobody loses his game to a tap. The counters still tell of the notice.
    if (isInGame(nav) && step !== 'logOut') return;
    if (step && isAddressed('userOrNobody', asText(data.UserCode), user.Code)) this.openedSteps[step](data);
  };

  private readonly openedSteps: Record<OpenedStep, (data: LooseRecord) => void> = {
    friendRequests: () => this.takePendingThen(() => this.store.dispatch(navigateTo('friendNew'))),
    records: (data) => this.takePendingThen(() => this.showRecords(data)),
    systemMessages: () => {
      this.store.dispatch(markNoticesRead());
      this.store.dispatch(navigateTo('home', {notice: {}}));
    },
    contacts: () => {
      this.store.dispatch(navigateTo('contacts'));
      this.store.dispatch(setContactsDot(0));
      this.store.dispatch(handleContactsRefresh());
    },
    chats: () => {
      this.store.dispatch({type: ACTION_TYPES.CHAT_ROOM_BACK});
      this.store.dispatch(navigateTo('home'));
    },
    logOut: () => this.handleLogOut(),
  };

  /** The user is on the way to what the pending notices are about, so they are fetched and not counted. */
  private takePendingThen(step: () => void) {
    const here = this.front?.key;
    // Whoever has gone on to another screen meanwhile stays there.
    const goOn = () => this.front?.key === here && step();
    this.store.dispatch(doPushOfflineGet(goOn, {patience: PATIENCE_MS}));
  }

  private get front() {
    return currentPath(this.store.getState().nav).at(-1);
  }

  /** Above the screen in front, where the user may have typed something, and in place of what an earlier notice opened. */
  private openAbove<Name extends PageName>(routeName: Name, ...params: ParamsArgument<Name>) {
    const earlier = mainStack(this.store.getState().nav).filter((card) => 'notice' in (card.params ?? {}));
    this.store.dispatch(pushRoute(routeName, ...params));
    this.store.dispatch(closeCards(earlier.map(({key}) => key)));
  }

  private showRecords({BillType, Status, Currency}: LooseRecord) {
    const {nav, user} = this.store.getState();
    const isCashUser = !isCreditUser(user.UserType);
    const notice = {hasEnded: hasEnded(asText(Status)), Currency: asText(Currency) ?? ''};
    if (isCashUser && ORDER_BILLS.includes(asInteger(BillType) ?? 0)) this.openAbove('orderRecord', {notice});
    else if (!canGoBack(nav)) this.store.dispatch(navigateTo('transferRecord', {notice}));
    else this.openAbove(isCashUser ? 'transferRecord' : 'C_TransferRecord', {notice, isRoot: true});
  }

  private announce(title: TextKey, onView?: () => void) {
    NoticeSound.playNoticeVoice();
    const buttons = onView
      ? {confirmTitle: t('page.Common_View'), confirmAction: onView, cancelTitle: t('page.Common_Cancel')}
      : {confirmTitle: t('page.Common_Close')};
    this.view.showAlert({title: t(title), ...buttons});
  }

  private announceChat(title: TextKey) {
    if (this.store.getState().xmpp.currentChat || msSince(this.showTime) < CHAT_ALERT_GAP_MS) return;
    this.showTime = Date.now();
    this.announce(title);
  }

  /** Once only: the end of a second logout could hit whoever has signed in since the first. */
  private handleLogOut() {
    if (this.isLoggingOut) return;
    this.isLoggingOut = true;
    void this.store.dispatch(doLogout({keepsLink: true}));
  }
}

function kioskText({ExternalName, PayUser}: LooseRecord) {
  const player = fillText(t('page.QZ_Player'), {QZ_KIOSK: asText(ExternalName) ?? ''});
  return `${player}:${asText(PayUser) ?? ''}\n${t('page.QZ_Out')}`;
}
