import {View} from 'react-native';
import {FLOW_TYPES} from '@/components/codes/flowTypes';
import {exact, isAbsent} from '@/components/money/amount';
import {MoneyFormat} from '@/components/money/moneyFormat';
import {findRow, openChatOf} from '@/core/chat/xmppState';
import {CommonStyles} from '@/core/look/commonStyles';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {Toast} from '@/core/overlay/Toast';
import {UpToDate} from '@/core/readings/UpToDate';
import type {RootState} from '@/core/store/state';
import {CodeStep} from '@/domain/payment/CodeStep';
import {isLargeAmount} from '@/domain/payment/largeAmount';
import {Payment} from '@/domain/payment/Payment';
import {PaymentKeypad} from '@/domain/payment/PaymentKeypad';
import {PinStep} from '@/domain/payment/PinStep';
import {REFUSED, showRefusal, tellPayer, type Refusals} from '@/domain/payment/refusals';
import {CHAT_PACKET, type ChatPacket} from '@/domain/redPacket/chatPackets';
import {inMainCurrency, isMainCurrency, mainWallet} from '@/domain/wallet/walletCalls';
import {t} from '@/i18n';
import {appRecord} from '@/platform/appRecord';
import {totalOf} from '../packetKinds';
import {sendBody, type ChatDraft, type ChatTerms} from './chatFormRules';
import {ChatPacketForm} from './ChatPacketForm';
import {PicturedHead} from './chatParts';

const MUTED = 1;

const select = ({user, app}: RootState) => ({currency: user.Currency, config: app.RedPacketConfig});

/** `round` counts the times that the form was emptied. */
type State = {round: number};

/** Pays for a packet, and hands it to its chat. */
abstract class ChatPacketScreen extends BaseScreen<
  'sendRedPacket' | 'sendRedPacketGroup',
  ReturnType<typeof select>,
  State
> {
  static select = select;
  state: State = {round: 0};

  protected abstract readonly isGroup: boolean;
  /** Besides and in place of those that both forms know. */
  protected readonly ownRefusals: Refusals = {};

  private readonly payment = new Payment(this, CHAT_PACKET, () => this.setState(({round}) => ({round: round + 1})));
  private readonly code = new CodeStep(this, FLOW_TYPES.BIG_AMOUNT_RED_BAG);
  private readonly pin = new PinStep(this, {onPin: (pin) => this.doRedBagSend(pin)});

  private get terms(): ChatTerms {
    const {currency, config} = this.props;
    return {isGroup: this.isGroup, brand: appRecord.name, currency, config};
  }

  private submit = (draft: ChatDraft) => {
    const {params, currency: Currency} = this.props;
    const total = totalOf(draft);
    const {CashBalance, SingleVerificationAmount} = mainWallet.in(this.readState(), {Currency}) ?? {};
    if (isAbsent(CashBalance)) return this.props.dispatch(mainWallet.ask({Currency}));
    this.payment.begin({...draft, chat: params.chat, total, Currency}, () => {
      if (exact(total).gt(exact(CashBalance))) return tellPayer(this, {alert: 'http.E119'});
      if (!this.pin.isSet) return this.pin.offerToSet();
      if (isLargeAmount({SingleVerificationAmount}, total) && !this.code.hasCode) return this.code.openPage();
      this.pin.ask();
    });
  };

  private doRedBagSend(pin: string) {
    const {chat} = this.props.params;
    const {xmpp} = this.readState();
    const {chatStatus} = openChatOf(xmpp, chat.id) ?? findRow(xmpp, chat.id) ?? chat;
    if (this.isGroup && chatStatus === MUTED) return Toast.showError({title: t('page.Common_Mute')});
    if (!this.pin.isSet) return this.pin.offerToSet();

    const describe = ({chat: payee, Currency: currency, ...draft}: ChatPacket) => {
      const proof = this.code.take();
      const body = JSON.stringify(sendBody(draft, {isGroup: this.isGroup, currency}, payee, {pin, proof}));
      return () => ({body});
    };
    const send = () => this.payment.send(describe, (failure) => showRefusal(this, failure, this.refusals()));
    // The request names no currency.
    const isSame = () => isMainCurrency(this.readState(), this.payment.order.value?.Currency ?? '');
    this.props.dispatch(inMainCurrency(() => isSame() && send()));
  }

  private refusals(): Refusals {
    return {
      [REFUSED.codeDue]: this.code.openPage,
      [REFUSED.walletFrozen]: {alert: 'page.RedBag_Forbidden_Tip'},
      ...this.pin.refusals,
      ...this.ownRefusals,
    };
  }

  render() {
    const {theme, params, currency} = this.props;
    const {round} = this.state;
    return (
      <View style={CommonStyles.container(theme)}>
        <PicturedHead theme={theme} />
        <UpToDate reading={mainWallet} about={{Currency: currency}}>
          {(wallet) => (
            <ChatPacketForm
              key={round}
              {...this.terms}
              theme={theme}
              membersNum={params.chat.membersNum}
              payee={this.isGroup ? undefined : params.chat}
              ceiling={this.isGroup ? undefined : wallet?.AccountBalance}
              onAmountChange={() => this.code.amountChanged()}
              onSend={this.submit}
            />
          )}
        </UpToDate>
        <PaymentKeypad
          payment={this.payment}
          pin={this.pin}
          title={t('page.Pin_Password')}
          subTitle={t('page.RedBag')}
          lines={({total, Currency}) => ({currency: Currency, amount: MoneyFormat.formatMoneyUpload(total, Currency)})}
        />
      </View>
    );
  }
}

export class SendRedPacketScreen extends ChatPacketScreen {
  protected readonly isGroup = false;
}

export class SendRedPacketGroupScreen extends ChatPacketScreen {
  protected readonly isGroup = true;
  protected readonly ownRefusals: Refusals = {
    E147: {alert: 'page.Muc_Out_Tip'},
    [REFUSED.pinLocked]: {alert: 'page.Pin_Limit_Tip', confirmAction: () => this.navToTop()},
  };
}
