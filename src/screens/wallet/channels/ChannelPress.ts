import {FLOW_TYPES} from '@/components/codes/flowTypes';
import {isVerified} from '@/components/codes/realNameGate';
import {
  handleInOutDataGet,
  type Channel,
  type ChannelKind,
  type MenuEntry,
} from '@/components/transactions/paymentChannels';
import {TransactionCategory as Category, TransactionMethod as Method} from '@/components/transactions/transactionTypes';
import type {ParamsOf} from '@/core/navigation/params';
import {isWebAddress} from '@/core/network/addresses';
import {API_PATHS, type ApiPath} from '@/core/network/apiPaths';
import {callApi} from '@/core/network/callApi';
import {callWithOrderToken, withOrderToken, type RenewOr} from '@/core/network/orderToken';
import {showFailure} from '@/core/network/showFailure';
import {ask} from '@/core/overlay/alerts';
import {presentFields} from '@/core/store/presentFields';
import type {RealNameOperation} from '@/core/store/serverConfig';
import type {OrderDetail, ReceivingBankInfo, TopUpOffer, WithdrawalInfo} from '@/domain/orders/orderParams';
import {bankScreen, doRecordApply, scanScreen, type OrderRoute} from '@/domain/orders/orderRouting';
import type {Payer} from '@/domain/payment/payer';
import {doRealNameRefresh, isGated, showRealName} from '@/domain/realName/realNameCheck';
import type {RealNameInfo} from '@/domain/realName/realNameParams';
import {doOrderInfoGet, doWithDrawInfo, isMainCurrency} from '@/domain/wallet/walletCalls';
import {WebPageType} from '@/domain/web/commonWebRules';
import {t, toWireLanguage, Translator} from '@/i18n';

type KindRules = {
  realName: RealNameOperation;
  /** The channel's newest order is asked for by this and `method`. */
  category: number;
  method: number;
  orderScreen: (order: OrderDetail) => OrderRoute;
};

const BANK = {realName: 'OfflineTopup', method: Method.Bank, orderScreen: bankScreen} as const;
const ONLINE = {
  realName: 'OnlineTopup',
  category: Category.TopUp,
  method: Method.Online,
  orderScreen: () => 'transferFastStatus',
} satisfies KindRules;
const WITHDRAWAL = {
  realName: 'Withdraw',
  category: Category.Withdrawal,
  method: Method.Bank,
  orderScreen: () => 'transferOutStatus',
} satisfies KindRules;

const KINDS: Record<ChannelKind, KindRules> = {
  bank: {...BANK, category: Category.TopUp},
  vipBank: {...BANK, category: Category.VipTopUp},
  scan: {...BANK, realName: 'QrOfflineTopup', category: Category.ScanTopUp, orderScreen: scanScreen},
  fast: ONLINE,
  page: ONLINE,
  qr: {...ONLINE, realName: 'QrOnlineTopup', orderScreen: () => 'transferQRInStatus'},
  withdrawal: WITHDRAWAL,
  usdtWithdrawal: {...WITHDRAWAL, realName: 'UsdtWithdraw'},
};

const INTERNET_BANKS = 2;
const FLOW = FLOW_TYPES.REAL_NAME_AUTH_WALLET;

const verifiedName = (info: RealNameInfo) => (isVerified(info) && info.RealName) || '';

/**
 * One press on a channel: through the real-name gate to its order in progress, or to the first screen of a new one. Every
 * request on the way has the overlay, which shows that the press was taken and takes no other.
 */
export class ChannelPress {
  private readonly channel: Channel;
  private readonly rules: KindRules;
  private readonly Currency: string;

  constructor(
    private readonly screen: Payer,
    private readonly entry: MenuEntry,
  ) {
    this.channel = handleInOutDataGet(entry.Code);
    this.rules = KINDS[this.channel.kind];
    this.Currency = screen.readState().user.Currency;
  }

  start() {
    // By the flag as it stands now: the action below goes by the fresh one.
    const mustPass = isGated(this.screen.readState(), this.rules.realName) && !this.hasOrder();
    const then = this.whileWanted(() => (mustPass ? this.passGate() : this.act()));
    this.screen.props.dispatch(doOrderInfoGet(this.Currency, then));
  }

  /** An answer leads on only while the user still waits for it, and in the same currency. */
  private whileWanted<Answer>(step: (answer: Answer) => void) {
    return (answer: Answer) => {
      const {screen} = this;
      if (screen.isOnTop() && isMainCurrency(screen.readState(), this.Currency)) step(answer);
    };
  }

  private hasOrder() {
    return Boolean(this.screen.readState().wallet[this.channel.flag]);
  }

  private askRealName(then: (info: RealNameInfo) => void) {
    this.screen.props.dispatch(doRealNameRefresh(this.whileWanted(then), {loading: true}));
  }

  private passGate() {
    if (isVerified(this.screen.readState().wallet)) this.act();
    else this.askRealName((info) => (isVerified(info) ? this.act() : showRealName(this.screen, info, FLOW)));
  }

  private act() {
    this.screen.props.dispatch(
      withOrderToken((renewOr) => (this.hasOrder() ? this.resume(renewOr) : this.begin(renewOr))),
    );
  }

  private resume(renewOr: RenewOr) {
    const {channel, rules, Currency, screen} = this;
    const PaymentPlatform = rules.method === Method.Online ? channel.PaymentPlatform : undefined;
    const question = {
      TransactionCategory: rules.category,
      TransactionMethod: rules.method,
      PaymentPlatform,
      LanguageCode: toWireLanguage(Translator.locale),
      Currency,
    };
    const success = this.whileWanted((order: OrderDetail | null | undefined) => {
      // It has just ended.
      if (!order) return this.begin(renewOr);
      // Several channels share one order in progress, which need not be of the one that was pressed.
      const pressed = {IsVip: channel.kind === 'vipBank', PaymentPlatform, Currency};
      screen.navPush(rules.orderScreen(order), {...pressed, ...presentFields(order)});
    });
    screen.props.dispatch(doRecordApply(question, {success, failCatch: renewOr()}));
  }

  private begin(renewOr: RenewOr) {
    const {channel, Currency, screen} = this;
    const read = <Answer>(api: ApiPath, fields: object, then: (answer: Answer | null) => void) => {
      const body = JSON.stringify({...fields, Currency});
      screen.props.dispatch(callApi({api, body, success: this.whileWanted(then), failCatch: renewOr()}));
    };
    const IsVip = channel.kind === 'vipBank';

    switch (channel.kind) {
      case 'bank':
      case 'vipBank':
        return read<ReceivingBankInfo>(API_PATHS.API_BANK_IN_SUPER_BANK, {BankCategory: Number(IsVip)}, (bank) =>
          screen.navPush('transferBankIn', {...bank, IsVip, Currency}),
        );
      case 'scan':
        return read<TopUpOffer>(API_PATHS.API_BANK_QR, {}, (offer) =>
          screen.navPush('transferScanIn', {Currency, ...presentFields(offer)}),
        );
      case 'fast':
        return read<TopUpOffer>(API_PATHS.API_FAST_IN_BANK, {BankType: INTERNET_BANKS}, (offer) =>
          screen.navPush('transferFastIn', {...offer, Currency}),
        );
      case 'page':
      case 'qr':
        return this.openPaymentPage();
      case 'withdrawal':
        return screen.props.dispatch(
          doWithDrawInfo(Currency, {
            success: this.whileWanted((terms) => this.withdraw(terms ?? {})),
            failCatch: renewOr(),
          }),
        );
      case 'usdtWithdrawal':
        return read<WithdrawalInfo>(API_PATHS.API_WITHDRAW_INFO_USDT, {}, (terms) =>
          screen.navPush('transferOutUSDT', {...terms, Currency}),
        );
    }
  }

  private openPaymentPage() {
    const url = this.entry.Url ?? '';
    if (isWebAddress(url))
      this.screen.navPush('commonWeb', {type: WebPageType.PAYMENT, url, title: this.channel.title()});
    else showFailure('HttpConnectError');
  }

  private withdraw(terms: WithdrawalInfo) {
    const {screen, Currency} = this;
    const before = screen.readState();
    this.askRealName((info) => {
      if (terms.BankList?.length) screen.navPush('transferOut', {...terms, RealName: verifiedName(info), Currency});
      else if (before.app.RealNameAuthDetail?.Withdraw) this.offerCard(verifiedName(info));
      else if (isGated(before, 'AddBankAccount') && !isVerified(info)) showRealName(screen, info, FLOW);
      else this.offerCard(isVerified(before.wallet) ? (info.RealName ?? '') : '');
    });
  }

  private offerCard(RealName: string) {
    const {screen, Currency} = this;
    const success = this.whileWanted((banks: Pick<ParamsOf<'bankAdd'>, 'Currency'> | null) =>
      screen.navPush('bankAdd', {...banks, RealName, type: FLOW_TYPES.BANK_ADD_WALLET}),
    );
    ask(screen, t('page.Bank_Bind_Tip'), () =>
      screen.props.dispatch(
        callWithOrderToken({api: API_PATHS.API_BANK_LIST, body: JSON.stringify({Currency}), success}),
      ),
    );
  }
}
