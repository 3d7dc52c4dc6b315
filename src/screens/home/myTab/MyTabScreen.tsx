/*
 * Draws the account page of cash users and keeps the latest orders and transactions in its state.
 * Records are read on mount, on a change of tab, on retry, when the user proves to be a sub-agent
 * and when `AccountWatcher` asks; each reading goes through `readRecords`, and each change of
 * state through `changeRecords`. Wallet summary and operating report have their own `UpToDate`
 * readings. What is drawn of the user comes from the store through `select`, whereas the menu and
 * the report address look at the store at the moment of the press.
 */
import {ScrollView, View} from 'react-native';
import {isVerified} from '@/components/codes/realNameGate';
import {isSubAgent} from '@/core/config/roles';
import {CommonStyles} from '@/core/look/commonStyles';
import {AccountWatcher} from '@/core/navigation/AccountWatcher';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import type {QUIETLY} from '@/core/network/showFailure';
import {Toast} from '@/core/overlay/Toast';
import {UpToDate} from '@/core/readings/UpToDate';
import {openServicePage, ServicePage} from '@/core/service/customerService';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import type {RootState} from '@/core/store/state';
import {openOrder} from '@/domain/orders/orderRouting';
import {queriesFor} from '@/domain/orders/readOrder';
import {doRealNameCheck, openRealName} from '@/domain/realName/realNameCheck';
import {accountSummary, doGamePlatformList, operatingReport, withAccount} from '@/domain/user/accountCalls';
import {WITHDRAWAL_MENU} from '@/domain/wallet/walletParams';
import {WebPageType} from '@/domain/web/commonWebRules';
import {t} from '@/i18n';
import {figuresIn, reportAddress} from './figures';
import {LatestRecords} from './LatestRecords';
import {MyTabStyles} from './myTabStyles';
import {ProfileCard} from './ProfileCard';
import {hasVerifiedBadge, MENU_TITLES, menuEntries} from './profileRules';
import {doOrderRecordGet, doTransferOrderGet} from './recordCalls';
import {chosenKind, UNREAD_RECORDS, type RecordKind, type RecordsState, type RunningOrder} from './recordRules';
import {ReportBlock} from './ReportBlock';
import {MenuBar, TimeZoneLine} from './sectionParts';
import {ToolGrid} from './ToolGrid';
import {toolsOf, type CashTool} from './tools';
import {WalletCard} from './WalletCard';

// Only what is drawn, and only plain values: an answer that changes nothing then draws nothing.
const select = ({app, user}: RootState) => ({
  Code: user.Code,
  UID: user.UID,
  UserType: user.UserType,
  ParentLevel: user.ParentLevel,
  NickName: user.NickName,
  AvatarId: user.AvatarId,
  AvatarImg: user.AvatarImg,
  hasBadge: hasVerifiedBadge(user),
  Currency: user.Currency,
  showMoney: app.showMoney,
  ClosingDate: user.ClosingDate,
  ...figuresIn(user.UserReport),
});

type StoreProps = ReturnType<typeof select>;

/** The account's home for cash users. The tab bar reads the balances before it turns here. */
export class MyTabScreen extends BaseScreen<'my', StoreProps, RecordsState> {
  static select = select;

  state = UNREAD_RECORDS;

  /**
   * The number of the latest reading of each kind. They are counted apart, so a reading of
   * transactions does not make a running one of orders count as outdated.
   */
  private readonly readings: Record<RecordKind, number> = {orders: 0, transactions: 0};

  private readonly toolActions: Record<CashTool, () => void> = {
    service: () => this.props.dispatch(openServicePage(ServicePage.CHAT)),
    bank: () => this.handleBankListGet(),
    topUp: () => withAccount(this, () => this.navPush('wallet', {})),
    withdraw: () => withAccount(this, () => this.navPush('wallet', {inoutType: WITHDRAWAL_MENU})),
    gameRecords: () => this.handleGameRecords(),
    redPacket: () => this.openOwn('redSend'),
    settings: () => this.openOwn('setting'),
  };

  private openOwn(route: 'editInfo' | 'setting' | 'redSend' | 'walletCurrency') {
    const open = () => this.navPush(route);
    // The way to sign out waits for no answer.
    if (route === 'setting') open();
    else withAccount(this, open);
  }

  componentDidMount() {
    this.readRecords();
  }

  /** An agent counts as a top-level one until the account's details have come. */
  componentDidUpdate(before: StoreProps) {
    // Only the change to sub-agent triggers a reading. Without the look at `before`, each later
    // update of a sub-agent would send another request.
    if (isSubAgent(this.props) && !isSubAgent(before)) this.readRecords();
  }

  /**
   * The index can be passed in because `setState` may not have taken effect yet when `handleTab`
   * calls this; undefined falls back to the index in the state.
   */
  private readRecords(selIndex = this.state.selIndex, quietly?: typeof QUIETLY) {
    const kind = chosenKind(this.props, selIndex);
    // If orders are asked for twice, the readings are 1 and 2. When the answer to 1 comes last, 1
    // no longer equals the stored 2, and `take` drops it.
    const reading = ++this.readings[kind];
    // A slow answer must not replace that of a later request.
    const take = (changes: Partial<RecordsState>) => reading === this.readings[kind] && this.changeRecords(changes);
    // Failures go through `take` too, so an outdated one changes nothing. `canReload` goes up for
    // both kinds, but only orders are set to null, and not if a quiet reading fails while rows are
    // on show: a failure in the background does not empty the list.
    const failOut = () => {
      take({canReload: true});
      const keepsRows = quietly && this.state.CashOrder?.length;
      if (kind === 'orders' && !keepsRows) take({CashOrder: null});
    };
    const handling = {failCatch: quietly?.failCatch, failOut};
    this.props.dispatch(
      kind === 'transactions'
        ? doTransferOrderGet((TransList) => take({TransList, canReload: false}), handling)
        : doOrderRecordGet((CashOrder) => take({CashOrder, canReload: false}), handling),
    );
  }

  /**
   * The watcher passes `quietly` as its first argument, where `readRecords` expects an index; this
   * puts it in second place and leaves the tab as it is.
   */
  private readonly readUnnoticed = (quietly: typeof QUIETLY) => this.readRecords(undefined, quietly);

  /**
   * Returning null makes React skip the update, so an answer equal to the state draws nothing. The
   * comparison is by JSON text, because each answer brings new arrays that would differ by
   * reference. The spread keeps the order of the keys, on which that text depends.
   */
  private changeRecords(changes: Partial<RecordsState>) {
    this.setState((records) => {
      const changed = {...records, ...changes};
      return JSON.stringify(changed) === JSON.stringify(records) ? null : changed;
    });
  }

  /**
   * The failure mark of the previous tab is lowered first, so it does not carry over to the new
   * one.
   */
  private readonly handleTab = (selIndex: number) => {
    this.changeRecords({selIndex, canReload: false});
    this.readRecords(selIndex);
  };

  /**
   * An empty list takes the place of the null that a failed reading left, before the new request
   * goes out.
   */
  private readonly handleRetry = () => {
    this.changeRecords({CashOrder: []});
    this.readRecords();
  };

  /**
   * The kind decides, not the index, since the user's role also determines what a tab stands for.
   */
  private readonly handleMore = () => {
    if (chosenKind(this.props, this.state.selIndex) === 'orders') this.navPush('orderRecord');
    else this.navPush('transferRecord', {isRoot: true});
  };

  private readonly handleOrderDetailGet = (order: RunningOrder) => openOrder(this, queriesFor(order), {maxRenewals: 1});

  private readonly showMenus = () => {
    // The menu's rules get the full user and app state, which hold more than the fields picked by
    // `select`.
    const {user, app} = this.readState();
    const items = menuEntries(user, app).map((entry) => ({
      title: t(MENU_TITLES[entry]),
      // The entries double as route names, except `realName`, which has a flow of its own instead
      // of a page to push.
      open: () => (entry === 'realName' ? openRealName(this) : this.openOwn(entry)),
    }));
    Toast.showPopMenu(items, this.props.theme, (index) => items[index]?.open());
  };

  private readonly doMoneyChange = () => this.props.dispatch({type: ACTION_TYPES.APP_MONEY_SHOW});

  private readonly handleReport = () =>
    this.navPush('commonWeb', {
      url: reportAddress(this.props.UserType, this.readState().app),
      type: WebPageType.REPORT,
    });

  /**
   * The bank page gets a copy of the real-name details only if they are verified, otherwise empty
   * parameters. `isOnTop` stops the push if the user has moved on before the answer.
   */
  private handleBankListGet() {
    this.props.dispatch(
      doRealNameCheck((info) => this.isOnTop() && this.navPush('bank', isVerified(info) ? {...info} : {}), {
        loading: true,
      }),
    );
  }

  private handleGameRecords() {
    this.props.dispatch(doGamePlatformList((list) => this.isOnTop() && this.navPush('gameRecord', {type: true, list})));
  }

  /**
   * `Currency` comes after the spread, so the wallet shows the account's currency even if the
   * summary names another. The `UpToDate` for the report has no children: the figures reach
   * `ReportBlock` through the store and `select`.
   */
  render() {
    const {theme, hasBadge, showMoney, Currency} = this.props;
    const divider = <View style={MyTabStyles.my_divider(theme)} />;
    return (
      <View style={CommonStyles.container(theme)}>
        <AccountWatcher alsoOnReturn hasFailed={this.state.canReload} onChange={this.readUnnoticed} />
        <MenuBar theme={theme} onPress={this.showMenus} />
        <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={MyTabStyles.my_content}>
          <ProfileCard
            theme={theme}
            user={this.props}
            hasBadge={hasBadge}
            onPress={() => this.openOwn('editInfo')}
            onQrCode={() => this.navPush('qrcode')}
          />
          <UpToDate reading={accountSummary} about={{Currency}}>
            {(summary) => (
              <WalletCard
                theme={theme}
                wallet={{...summary, Currency}}
                showMoney={showMoney}
                onPress={() => this.openOwn('walletCurrency')}
                onEye={this.doMoneyChange}
              />
            )}
          </UpToDate>
          <TimeZoneLine theme={theme} />
          {divider}
          <UpToDate reading={operatingReport} about={undefined} />
          <ReportBlock theme={theme} report={this.props} onPress={this.handleReport} />
          {divider}
          <ToolGrid theme={theme} tools={toolsOf(this.props)} onPress={(tool) => this.toolActions[tool]()} />
          {divider}
          <LatestRecords
            theme={theme}
            user={this.props}
            records={this.state}
            onTab={this.handleTab}
            onMore={this.handleMore}
            onOrder={this.handleOrderDetailGet}
            onTransaction={(record) => this.navPush('transferRecordDetail', record)}
            onRetry={this.handleRetry}
          />
        </ScrollView>
      </View>
    );
  }
}
