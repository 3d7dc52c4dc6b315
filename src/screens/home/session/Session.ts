import {isCreditUser} from '@/components/transactions/records';
import {hasOrders} from '@/core/config/roles';
import type {FriendList} from '@/core/database/contacts';
import {LocalDbService} from '@/core/database/localDbService';
import {jumpToTab, navigateTo, popToTop} from '@/core/navigation/navActions';
import {TABS} from '@/core/navigation/routeKinds';
import {ScreenTimers} from '@/core/navigation/screenTimers';
import {isOutOfReach, type Failure} from '@/core/network/callApi';
import {doOrderTokenGet} from '@/core/network/orderToken';
import {showFailure} from '@/core/network/showFailure';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import type {PushCounters} from '@/core/store/appSlice';
import {DEVICE_EVENTS, emitDeviceEvent, onDeviceEvent} from '@/core/store/deviceEvents';
import {EventHub, OPEN_ANNOUNCED_PACKET, OPEN_RED_PACKET, type ChatPeer} from '@/core/store/eventHub';
import type {AccountRecord} from '@/core/store/userRecord';
import {doContactsGet, handleContactsRefresh, setContactsDot} from '@/domain/friends/contactsSync';
import {readLedgers} from '@/domain/payment/ledger';
import {followAllPayments} from '@/domain/payment/paymentKinds';
import {doAccessCodesGet, doUserInfoGet} from '@/domain/user/accountCalls';
import {onAppStateChange} from '@/platform/device/appState';
import {device} from '@/platform/device/device';
import {push} from '@/platform/services/push';
import {ChatConnection} from '../connection/ChatConnection';
import type {StoreAccess} from '../connection/chatSession';
import {storedChats} from '../connection/prepareChat';
import {retrying} from '../connection/retrying';
import {Notices} from '../notices/Notices';
import {handlePushOffline} from './counters';
import {doPushIdBind} from './deviceCalls';
import {redPacketOpener} from './pendingRedPacket';
import type {SessionView} from './sessionView';

/** On Android the closed screens slide out before the next one opens. */
const SLIDE_OUT_MS = 300;

const NO_COUNTS = {messageId: 0, noticeNum: 0, msgNum: 0};

/** One signed-in period: all that runs from the moment a tab set opens until the user is signed out. */
export class Session {
  private readonly chat: ChatConnection;
  private readonly timers = new ScreenTimers();
  private readonly close = this.timers.open();
  private refresh: 'idle' | 'running' | 'wanted again' = 'idle';
  private newestRefresh?: object;
  private pushId?: string;
  private hasEnded = false;

  constructor(
    private readonly store: StoreAccess,
    private readonly view: SessionView,
  ) {
    this.chat = new ChatConnection(store);
  }

  /** The steps do not wait for each other, so one that fails holds up no other. */
  start() {
    this.timers.onClose(() => this.chat.stop());
    this.loadAccount();
    this.handleNotification();
    this.handleDBInit();
    this.handleListener();
  }

  end() {
    this.hasEnded = true;
    this.close();
  }

  private loadAccount() {
    const {dispatch, getState} = this.store;
    const {UserType} = getState().user;
    const goOn = ({ParentLevel}: AccountRecord) => {
      if (hasOrders({UserType, ParentLevel})) dispatch(doOrderTokenGet());
      this.startChat();
    };
    retrying(this.timers, (again, isFirst) =>
      dispatch(
        doUserInfoGet(goOn, (failure) => {
          if (isFirst) showFailure(failure);
          // Currency, balances and orders hang on it, so a refusal is not taken for good either.
          again();
          if (!isOutOfReach(failure)) this.startChat();
        }),
      ),
    );
    retrying(this.timers, (again) => dispatch(doAccessCodesGet(again)));
    // A logout keeps them, and they would serve the next user if that one's request failed.
    this.timers.onClose(() => dispatch({type: ACTION_TYPES.APP_ACCESSCODE_ARRAY_CHANGE, payload: null}));
  }

  private handleNotification() {
    push.start(this.store.getState().app.BundlePushKey ?? '');
    push.clearNotifications();
    this.timers.onClose(push.onDeviceId((id) => id && this.bindPushId(id)));
  }

  /** Until the platform knows it, this phone gets no notices, or those of its last user. */
  private bindPushId(id: string) {
    this.pushId = id;
    const {dispatch, getState} = this.store;
    retrying(this.timers, (again) => {
      if (this.pushId === id && getState().user.Token) dispatch(doPushIdBind(id, again));
    });
  }

  private handleDBInit() {
    const {Code, UserType} = this.store.getState().user;
    const stored = LocalDbService.initData(Code);
    this.store.dispatch(storedChats(Code));
    this.store.dispatch(readLedgers());
    if (!stored) return this.handleDBInitFirst();
    if (!isCreditUser(UserType)) this.catchUpOnFriends();
    this.handleChatDataInit(stored.push ?? NO_COUNTS);
  }

  private handleDBInitFirst() {
    const {Code, UserType} = this.store.getState().user;
    if (!isCreditUser(UserType)) return this.loadFriends(Code);
    LocalDbService.initContacts(Code, {});
    this.handleChatDataInit(NO_COUNTS);
  }

  /** The app may have been closed before it heard that a request was answered, here or on another phone. */
  private catchUpOnFriends() {
    retrying(this.timers, (again) => this.store.dispatch(handleContactsRefresh(undefined, {failCatch: again})));
  }

  /** The notices wait for the first attempt only. */
  private loadFriends(userCode: string) {
    retrying(this.timers, (again, isFirst) => {
      const store = (friends: FriendList) => {
        // A user without friends may get no list at all.
        LocalDbService.initContacts(userCode, {...friends, List: friends.List ?? []});
        // The pending notices were most likely out of reach as well.
        if (!isFirst) this.refreshCounters();
      };
      const failCatch = (failure: Failure) => {
        if (isFirst) showFailure(failure);
        again();
      };
      this.store.dispatch(
        doContactsGet(0, store, {
          failCatch,
          done: () => isFirst && !this.hasEnded && this.handleChatDataInit(NO_COUNTS),
        }),
      );
    });
  }

  /** No notice is handled before the counters are known. */
  private handleChatDataInit({messageId, noticeNum, msgNum}: Pick<PushCounters, keyof typeof NO_COUNTS>) {
    this.store.dispatch({type: ACTION_TYPES.APP_CHANGE_PUSH_ACTION, payload: {messageId, noticeNum, msgNum}});
    this.store.dispatch(
      handlePushOffline({
        lost: () => this.refreshCounters(),
        done: () => this.listenToNotices(),
      }),
    );
  }

  /** The server hands a message over only once, so without a database the messages are better left with it. */
  private startChat() {
    const hasRecords = LocalDbService.getContactsMaxId(this.store.getState().user.Code) >= 0;
    if (hasRecords && !this.hasEnded) this.chat.start();
  }

  private listenToNotices() {
    if (this.hasEnded) return;
    const {onReceived, onOpened} = new Notices(this.store, this.view, () => this.refreshCounters());
    this.timers.onClose(
      push.onReceived(onReceived),
      push.onOpened(onOpened),
      onAppStateChange((isActive) => isActive && this.catchUp()),
    );
    // Not before: the notice that has started the app would lead away from the page of a payment.
    this.store.dispatch(followAllPayments());
  }

  /** A phone hears of no notice that comes while the app is away. */
  private catchUp() {
    this.refreshCounters();
    emitDeviceEvent(DEVICE_EVENTS.ACCOUNT_CHANGED);
    emitDeviceEvent(DEVICE_EVENTS.FRIENDS_CHANGED);
  }

  /** One request at a time; one more serves all the notices that come meanwhile. Only the newest wish is repeated. */
  private refreshCounters() {
    const refresh = (this.newestRefresh = {});
    retrying(this.timers, (lost) => {
      if (this.newestRefresh !== refresh) return;
      if (this.refresh !== 'idle') {
        this.refresh = 'wanted again';
        return;
      }
      this.refresh = 'running';
      const done = () => {
        const isWantedAgain = this.refresh === 'wanted again';
        this.refresh = 'idle';
        if (isWantedAgain && !this.hasEnded) this.refreshCounters();
      };
      this.store.dispatch(handlePushOffline({lost, done}));
    });
  }

  private handleListener() {
    const {handleAngPaoReceive, openAnnounced} = redPacketOpener(this.store, this.view);
    this.timers.onClose(
      EventHub.addChatListeners((peer) => this.openChat(peer)),
      EventHub.addContactsListener(() => this.openContacts()),
      EventHub.addHomeListenner((action) => {
        if (action === OPEN_RED_PACKET) handleAngPaoReceive();
        else if (action === OPEN_ANNOUNCED_PACKET) openAnnounced();
        else this.selectIndex(action);
      }),
      onDeviceEvent(DEVICE_EVENTS.CHAT_ONLINE, openAnnounced),
    );
    handleAngPaoReceive();
  }

  private selectIndex(index = TABS.indexOf('games')) {
    const tab = TABS[index];
    if (tab) this.store.dispatch(jumpToTab(tab));
  }

  private openChat(peer: ChatPeer | undefined) {
    const {dispatch, getState} = this.store;
    const {xmpp, user} = getState();
    dispatch(navigateTo('home'));
    this.afterSlideOut(() => {
      // A chat room that lay below has closed meanwhile, and with it the open chat.
      if (xmpp.currentChat && !getState().xmpp.currentChat)
        dispatch({type: ACTION_TYPES.CHAT_GO_ROOM, payload: {...xmpp.currentChat, userCode: user.Code}});
      dispatch(navigateTo('chatRoom', {AccessCode: peer?.AccessCode ?? null}));
    });
  }

  /** @unused Nothing emits the signal that it answers. */
  private openContacts() {
    const {dispatch} = this.store;
    dispatch(popToTop());
    this.afterSlideOut(() => dispatch(navigateTo('chatContacts')));
    dispatch(handleContactsRefresh(() => dispatch(setContactsDot(0))));
  }

  private afterSlideOut(step: () => void) {
    if (device.os === 'android') this.timers.start(SLIDE_OUT_MS, step);
    else step();
  }
}
