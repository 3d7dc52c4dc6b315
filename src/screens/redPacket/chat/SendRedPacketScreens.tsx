import {View} from 'react-native';
import {FLOW_TYPES} from '@/components/codes/flowTypes';
import {exact, isAbsent} from '@/components/money/amount';
import {PinKeypadSheet} from '@/components/pin/PinKeypadSheet';
import {findRow, openChatOf} from '@/core/chat/xmppState';
import {CommonStyles} from '@/core/look/commonStyles';
import {AccountWatcher} from '@/core/navigation/AccountWatcher';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {API_PATHS} from '@/core/network/apiPaths';
import type {QUIETLY} from '@/core/network/showFailure';
import {Toast} from '@/core/overlay/Toast';
import type {RootState} from '@/core/store/state';
import {CodeStep} from '@/domain/payment/CodeStep';
import {isLargeAmount} from '@/domain/payment/largeAmount';
import {Payment} from '@/domain/payment/Payment';
import {paymentText} from '@/domain/payment/paymentTexts';
import {PinStep} from '@/domain/payment/PinStep';
import {REFUSED, showRefusal, tellPayer, type Refusals} from '@/domain/payment/refusals';
import {
  handToChat,
  resumePacket,
  sentPackets,
  type ChatPacket,
  type PacketReceipt,
} from '@/domain/redPacket/chatPackets';
import {doWalletQuery, inMainCurrency} from '@/domain/wallet/walletCalls';
import {t} from '@/i18n';
import {appRecord} from '@/platform/appRecord';
import {totalOf} from '../packetKinds';
import {sendBody, totalText, type ChatDraft, type ChatTerms} from './chatFormRules';
import {ChatPacketForm} from './ChatPacketForm';
import {PicturedHead} from './chatParts';

const MUTED = 1;

const select = ({user, app, wallet}: RootState) => ({
  currency: user.Currency,
  config: app.RedPacketConfig,
  AccountBalance: wallet.AccountBalance,
});

type State = {
  /** What the keypad shows and what is sent. */
  draft?: ChatDraft;
  /** Counts the times that the form was emptied. */
  round: number;
};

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

  private readonly payment = new Payment<ChatPacket, PacketReceipt>(this, {
    api: API_PATHS.API_RED_BAG_SEND,
    list: sentPackets,
    finish: (packet, receipt) => {
      this.props.dispatch(handToChat(packet, receipt));
      // Its chat may lie under the next form, whose user would pay again.
      if (this.hasClosed()) Toast.showSuccess({title: paymentText('earlier')});
      this.navPop();
    },
    restart: (reread) => this.setState(({round}) => ({round: round + 1}), reread),
    renewal: {maxRenewals: 0},
    prepare: inMainCurrency,
  });
  private readonly code = new CodeStep(this, FLOW_TYPES.BIG_AMOUNT_RED_BAG);
  private readonly pin = new PinStep(this, {onPin: (pin) => this.handleRedBagSend(pin)});

  private readonly readBalance = (quietly: typeof QUIETLY) => this.props.dispatch(doWalletQuery(quietly));

  private get terms(): ChatTerms {
    const {currency, config} = this.props;
    return {isGroup: this.isGroup, brand: appRecord.name, currency, config};
  }

  private submit = (draft: ChatDraft) => {
    const {dispatch, params} = this.props;
    dispatch(resumePacket({chat: params.chat, next: () => this.handlePinVerify(draft)}));
  };

  private handlePinVerify(draft: ChatDraft) {
    const {kind, count, greeting} = draft;
    const total = totalOf(draft);
    this.payment.begin({chat: this.props.params.chat, greeting, kind, count, total}, () => {
      const {CashBalance, IsSettingServicePassWord, SingleVerificationAmount} = this.readState().wallet;
      if (isAbsent(CashBalance)) return this.props.dispatch(doWalletQuery({loading: true}));
      if (exact(total).gt(exact(CashBalance))) return tellPayer(this, {alert: 'http.E119'});
      if (!IsSettingServicePassWord) return this.pin.offerToSet();
      if (isLargeAmount({SingleVerificationAmount}, total) && !this.code.hasCode) return this.code.openPage();
      this.setState({draft}, this.pin.ask);
    });
  }

  private handleRedBagSend(pin: string) {
    const {chat} = this.props.params;
    const {draft} = this.state;
    if (!draft) return;
    const {xmpp, wallet} = this.readState();
    const {chatStatus} = openChatOf(xmpp, chat.id) ?? findRow(xmpp, chat.id) ?? chat;
    if (this.isGroup && chatStatus === MUTED) return Toast.showError({title: t('page.Common_Mute')});
    if (!wallet.IsSettingServicePassWord) return this.pin.offerToSet();

    const attempt = () => ({
      body: JSON.stringify(sendBody(draft, this.terms, chat, {pin, proof: this.code.fields})),
      noRepeat: true,
      done: this.code.spend,
    });
    this.payment.send(attempt, (failure) => showRefusal(this, failure, this.refusals()));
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
    const {theme, params, currency, AccountBalance} = this.props;
    const {draft, round} = this.state;
    return (
      <View style={CommonStyles.container(theme)}>
        <AccountWatcher alsoOnReturn onChange={this.readBalance} />
        <PicturedHead theme={theme} />
        <ChatPacketForm
          key={round}
          {...this.terms}
          theme={theme}
          membersNum={params.chat.membersNum}
          payee={this.isGroup ? undefined : params.chat}
          ceiling={this.isGroup ? undefined : AccountBalance}
          onAmountChange={() => this.code.amountChanged()}
          onSend={this.submit}
        />
        <PinKeypadSheet
          {...this.pin.keypad}
          title={t('page.Pin_Password')}
          subTitle={t('page.RedBag')}
          currency={currency}
          amount={draft && totalText(draft, currency)}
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
