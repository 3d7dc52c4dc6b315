import {View} from 'react-native';
import {FLOW_TYPES} from '@/components/codes/flowTypes';
import {exact} from '@/components/money/amount';
import {PinKeypadSheet} from '@/components/pin/PinKeypadSheet';
import {findRow, openChatOf} from '@/core/chat/xmppState';
import {CommonStyles} from '@/core/look/commonStyles';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {API_PATHS} from '@/core/network/apiPaths';
import {callApi, type RequestDescription} from '@/core/network/callApi';
import {PressGuard} from '@/core/network/PressGuard';
import {silently} from '@/core/network/showFailure';
import {Toast} from '@/core/overlay/Toast';
import type {RootState} from '@/core/store/state';
import type {Sparse} from '@/core/store/userRecord';
import {CodeStep} from '@/domain/payment/CodeStep';
import {isLargeAmount} from '@/domain/payment/largeAmount';
import {PinStep} from '@/domain/payment/PinStep';
import {REFUSED, showRefusal, tellPayer, type Refusals} from '@/domain/payment/refusals';
import {doWalletQuery, inMainCurrency} from '@/domain/wallet/walletCalls';
import {t} from '@/i18n';
import {appRecord} from '@/platform/appRecord';
import {totalOf} from '../packetKinds';
import {sendBody, totalText, type ChatDraft, type ChatTerms} from './chatFormRules';
import {ChatPacketForm} from './ChatPacketForm';
import {PicturedHead} from './chatParts';

const MUTED = 1;

type Receipt = Sparse<{RedPacketId: number | string; ExpirationDate: string}> | null;

const doRedBagSend = (body: object, handlers: Pick<RequestDescription<Receipt>, 'success' | 'failCatch' | 'done'>) =>
  callApi({api: API_PATHS.API_RED_BAG_SEND, body: JSON.stringify(body), noRepeat: true, ...handlers});

const select = ({user, app, wallet}: RootState) => ({
  currency: user.Currency,
  config: app.RedPacketConfig,
  AccountBalance: wallet.AccountBalance,
});

type State = {
  /** What the keypad shows and what is sent. */
  draft?: ChatDraft;
  /** The form stays open under a screen that has covered it meanwhile. */
  isSent: boolean;
};

/** Pays for a packet, and hands it to the chat room that has opened the form. */
abstract class ChatPacketScreen extends BaseScreen<
  'sendRedPacket' | 'sendRedPacketGroup',
  ReturnType<typeof select>,
  State
> {
  static select = select;
  state: State = {isSent: false};

  protected abstract readonly isGroup: boolean;
  /** Besides and in place of those that both forms know. */
  protected readonly ownRefusals: Refusals = {};

  /** Taken once: a notification may make another chat the open one before the money goes. */
  private readonly chat = this.readState().xmpp.currentChat;
  private readonly guard = new PressGuard(this.props.dispatch);
  private readonly code = new CodeStep(this, FLOW_TYPES.BIG_AMOUNT_RED_BAG);
  private readonly pin = new PinStep(this, {onPin: (pin) => this.handleRedBagSend(pin)});

  private get terms(): ChatTerms {
    const {currency, config} = this.props;
    return {isGroup: this.isGroup, brand: appRecord.name, currency, config};
  }

  private handlePinVerify = (draft: ChatDraft) => {
    if (this.guard.isHeld) return;
    const {CashBalance, IsSettingServicePassWord, SingleVerificationAmount} = this.readState().wallet;
    const total = totalOf(draft);
    if (exact(total).gt(exact(CashBalance))) return tellPayer(this, {alert: 'http.E119'});
    if (!IsSettingServicePassWord) return this.pin.offerToSet();
    if (isLargeAmount({SingleVerificationAmount}, total) && !this.code.hasCode) return this.code.openPage();
    this.setState({draft}, this.pin.ask);
  };

  private handleRedBagSend(pin: string) {
    const {chat} = this;
    const {draft} = this.state;
    if (!chat || !draft) return;
    const {xmpp, wallet} = this.readState();
    const {chatStatus} = openChatOf(xmpp, chat.id) ?? findRow(xmpp, chat.id) ?? chat;
    if (this.isGroup && chatStatus === MUTED) return Toast.showError({title: t('page.Common_Mute')});
    if (!wallet.IsSettingServicePassWord) return this.pin.offerToSet();

    const request = doRedBagSend(sendBody(draft, this.terms, chat, {pin, proof: this.code.fields}), {
      success: (receipt) => this.handBack(draft, receipt),
      failCatch: (failure) => showRefusal(this, failure, this.refusals(), this.readBalance),
      done: this.code.forget,
    });
    this.guard.run((dispatch) => dispatch(inMainCurrency(() => dispatch(request))));
  }

  /** At once, and past the filter for double taps: a packet that is paid for must reach its chat. */
  private handBack({greeting}: ChatDraft, receipt: Receipt) {
    this.setState({isSent: true});
    this.navPop({name: greeting, id: String(receipt?.RedPacketId ?? ''), expireTime: receipt?.ExpirationDate ?? ''});
  }

  private refusals(): Refusals {
    return {
      [REFUSED.codeDue]: this.code.openPage,
      [REFUSED.walletFrozen]: {alert: 'page.RedBag_Forbidden_Tip'},
      ...this.pin.refusals,
      ...this.ownRefusals,
    };
  }

  private readBalance = () => this.props.dispatch(doWalletQuery({failCatch: silently}));

  render() {
    const {theme, currency, AccountBalance} = this.props;
    const {draft, isSent} = this.state;
    return (
      <View style={CommonStyles.container(theme)}>
        <PicturedHead theme={theme} />
        <ChatPacketForm
          {...this.terms}
          theme={theme}
          membersNum={this.chat?.membersNum}
          ceiling={this.isGroup ? undefined : AccountBalance}
          isSent={isSent}
          onAmountChange={() => this.code.amountChanged()}
          onSend={this.handlePinVerify}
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
