import type {ReactNode} from 'react';
import {View} from 'react-native';
import {exact, isAbsent} from '@/components/money/amount';
import {totalInFull} from '@/components/money/feeLines';
import {Page} from '@/components/page/Page';
import {PinKeypadSheet} from '@/components/pin/PinKeypadSheet';
import {TransactionCategory} from '@/components/transactions/transactionTypes';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {goBack} from '@/core/navigation/navActions';
import {API_PATHS} from '@/core/network/apiPaths';
import {callApi, type Failure} from '@/core/network/callApi';
import {withOrderToken, type RenewOr} from '@/core/network/orderToken';
import {PressGuard} from '@/core/network/PressGuard';
import {silently} from '@/core/network/showFailure';
import {ask} from '@/core/overlay/alerts';
import type {AppDispatch} from '@/core/store/state';
import type {CodeProof} from '@/domain/oneTimeCode/verifyCodeParams';
import type {OrderDetail} from '@/domain/orders/orderParams';
import {doRecordApply, orderScreen} from '@/domain/orders/orderRouting';
import {CodeStep} from '@/domain/payment/CodeStep';
import {exceedsBalance, isLargeAmount} from '@/domain/payment/largeAmount';
import {PinStep} from '@/domain/payment/PinStep';
import {LACKS_MONEY, REFUSED, showRefusal, tellPayer, type Refusals} from '@/domain/payment/refusals';
import {doWalletInfoGet} from '@/domain/wallet/walletCalls';
import {t} from '@/i18n';
import {labelOf, showBrokenLimit, type BrokenLimit} from '../moneyTexts';
import {isSuccessful} from '../order/orderKinds';
import {TransferOutStyles} from './transferOutStyles';
import {doUnansweredWithdrawalFind} from './unansweredWithdrawal';
import {WithdrawalAmount} from './WithdrawalAmount';
import type {Withdrawal, WithdrawalRules} from './withdrawalRules';

export const WAYS_OUT = {
  bank: {
    title: 'page.Wallet_Out',
    api: API_PATHS.API_WITHDRAW,
    flow: 'BIG_AMOUNT_OUT',
    pinSwitch: 'IsVerifyWithdrawalPaymentCode',
  },
  usdt: {
    title: 'page.Wallet_Out_USDT',
    api: API_PATHS.API_WITHDRAW_USDT,
    flow: 'BIG_AMOUNT_OUT_USDT',
    pinSwitch: 'IsVerifyUsdtWithdrawalPaymentCode',
  },
} as const;

type WayOut = (typeof WAYS_OUT)[keyof typeof WAYS_OUT];

const BELOW_MINIMUM = 'E192';

export type WithdrawalState = {
  rules: WithdrawalRules;
  /** As the button last handed it over: this is what is checked, shown above the keypad and sent. */
  withdrawal: Withdrawal;
};

export const withdrawalState = (rules: WithdrawalRules): WithdrawalState => ({
  rules,
  withdrawal: {amount: '0', fee: '0'},
});

/** A withdrawal from its amount to its result page. The two ways out add their payee. */
export abstract class WithdrawalScreen<
  Name extends 'transferOut' | 'transferOutUSDT',
  StoreProps extends object,
  State extends WithdrawalState,
> extends BaseScreen<Name, StoreProps, State> {
  protected abstract way(): WayOut;
  protected abstract hasPayee(): boolean;
  /** The body's fields behind the amount. */
  protected abstract payeeFields(code: CodeProof): object;
  protected abstract renderNotice(): ReactNode;
  protected abstract renderPayee(): ReactNode;

  private readonly guard = new PressGuard(this.props.dispatch);
  private readonly pin = new PinStep(this, {onPin: (pin) => this.handleTransferVerify(pin)});
  private readonly code = new CodeStep(this, this.way().flow);
  /** A withdrawal carries no flow number, so the server could not tell a second one from the first. */
  private isAccepted = false;
  /** The amount of an attempt that got no answer. Nothing more is sent until it is known what became of that. */
  private unanswered?: string;

  private readonly handleTransferOut = (withdrawal: Withdrawal) => {
    if (this.guard.isHeld || this.isAccepted) return;
    if (this.unanswered) this.findUnanswered(this.unanswered, () => this.confirmFee(withdrawal));
    else this.confirmFee(withdrawal);
  };

  private findUnanswered(amount: string, goOn: () => void) {
    const follow = (order?: OrderDetail) => {
      if (!this.isOnTop()) return;
      this.unanswered = undefined;
      // Later, because the guard holds until this answer has been handled.
      if (!order) return this.after(0, goOn);
      this.isAccepted = true;
      if (isSuccessful(order)) this.navReplace('transferOutStatus', orderScreen(order).params);
      else this.navReplace('transferStatus', order);
    };
    this.guard.run((dispatch) => dispatch(doUnansweredWithdrawalFind(this.props.params, amount, follow)));
  }

  private confirmFee(withdrawal: Withdrawal) {
    this.setState({withdrawal}, () => {
      const {fee} = withdrawal;
      if (this.code.hasCode || !exact(fee).gt(0)) return this.handleTransferPIN();
      ask(this, `${t('page.Wallet_Out_Alert')}: ${this.state.rules.Currency} ${fee}`, this.handleTransferPIN);
    });
  }

  private readonly handleTransferPIN = () => {
    const {rules, withdrawal} = this.state;
    const {amount, fee} = withdrawal;
    const {app, wallet} = this.readState();
    const needsPin = app[this.way().pinSwitch];
    if (exceedsBalance(rules.AccountBalance, amount, fee)) return tellPayer(this, LACKS_MONEY);
    if (needsPin && !wallet.IsSettingServicePassWord) return this.pin.offerToSet();
    this.code.pass(isLargeAmount(rules, amount, fee), needsPin ? this.pin.ask : () => this.handleTransferVerify(''));
  };

  private handleTransferVerify(ServicePassWord: string) {
    if (this.isAccepted) return;
    const {withdrawal} = this.state;
    const apply = (dispatch: AppDispatch, renewOr: RenewOr) =>
      callApi({
        api: this.way().api,
        body: JSON.stringify({
          IsAllWithdrawal: false,
          ServicePassWord,
          WithdrawalAmount: withdrawal.amount,
          ...this.payeeFields(this.code.fields),
        }),
        success: () => {
          this.isAccepted = true;
          this.handleRecordApply(dispatch, withdrawal);
        },
        failCatch: renewOr(this.handleFailure),
        done: this.code.forget,
      });
    this.guard.run((dispatch) => dispatch(withOrderToken((renewOr) => dispatch(apply(dispatch, renewOr)))));
  }

  private readonly handleFailure = (failure: Failure<BrokenLimit>) => {
    const {rules, withdrawal} = this.state;
    if (typeof failure === 'string') this.unanswered = withdrawal.amount;
    const rows: Refusals<BrokenLimit> = {
      [REFUSED.codeDue]: this.code.openPage,
      [BELOW_MINIMUM]: (limit) => showBrokenLimit(BELOW_MINIMUM, limit, rules.Currency),
      [REFUSED.walletFrozen]: {alert: 'page.Wallet_Out_Forbidden_Tip'},
      ...this.pin.refusals,
      [REFUSED.balanceTooLow]: LACKS_MONEY,
      [REFUSED.inGame]: {warning: 'http.E286_02'},
    };
    showRefusal(this, failure, rows, () =>
      this.props.dispatch(doWalletInfoGet(rules.Currency, {then: this.takeBalance, failCatch: silently})),
    );
  };

  private readonly takeBalance = () => {
    const {Currency, AccountBalance} = this.readState().wallet;
    const {rules} = this.state;
    if (Currency === rules.Currency && !isAbsent(AccountBalance)) this.setState({rules: {...rules, AccountBalance}});
  };

  /**
   * The withdrawal stands whether or not its order can be read: without it the result page tells what is known.
   * A toast about the order or the balance would read as its failure.
   */
  private handleRecordApply(dispatch: AppDispatch, {amount, fee}: Withdrawal) {
    const {Currency} = this.state.rules;
    const known = {
      TransactionType: TransactionCategory.Withdrawal,
      Currency,
      TransferAmount: amount,
      ServiceCharge: fee,
    };
    const confirm = (order?: OrderDetail | null) => {
      this.props.dispatch(doWalletInfoGet(Currency, {failCatch: silently}));
      this.navReplace('transferStatus', order ?? known);
    };
    const read = (renewOr: RenewOr) =>
      dispatch(
        doRecordApply(
          {TransactionCategory: TransactionCategory.Withdrawal, Currency},
          {loading: false, success: confirm, failCatch: renewOr(() => confirm())},
        ),
      );
    dispatch(withOrderToken(read, {tokenFailCatch: () => confirm()}));
  }

  render() {
    const {theme} = this.props;
    const {rules, withdrawal} = this.state;
    const {amount, fee} = withdrawal;
    const currency = rules.Currency ?? '';
    return (
      <Page
        theme={theme}
        title={t(this.way().title)}
        leftAction={() => this.props.dispatch(goBack('wallet'))}
        isPlain
        header={this.renderNotice()}
      >
        {this.renderPayee()}
        <View style={TransferOutStyles.separator(theme)} />
        <WithdrawalAmount
          theme={theme}
          rules={rules}
          hasPayee={this.hasPayee()}
          onChange={() => this.code.amountChanged()}
          onSubmit={this.handleTransferOut}
        />
        <PinKeypadSheet
          {...this.pin.keypad}
          title={t('page.Pin_Password')}
          subTitle={t('page.Wallet_Out')}
          currency={currency}
          amount={totalInFull(amount, fee, currency)}
          extra={exact(fee).gt(0) ? labelOf('page.Common_Charge01') + currency : undefined}
          extraCharge={fee}
        />
      </Page>
    );
  }
}
