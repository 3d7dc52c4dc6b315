import type {ReactNode} from 'react';
import {View} from 'react-native';
import {exact, isAbsent} from '@/components/money/amount';
import {totalInFull} from '@/components/money/feeLines';
import {inFull} from '@/components/money/moneyFormat';
import {Page} from '@/components/page/Page';
import {AccountWatcher} from '@/core/navigation/AccountWatcher';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {goBack} from '@/core/navigation/navActions';
import type {Failure} from '@/core/network/callApi';
import type {QUIETLY} from '@/core/network/showFailure';
import {ask} from '@/core/overlay/alerts';
import type {WalletInfo} from '@/core/store/userRecord';
import type {CodeProof} from '@/domain/oneTimeCode/verifyCodeParams';
import {CodeStep} from '@/domain/payment/CodeStep';
import {exceedsBalance, isLargeAmount} from '@/domain/payment/largeAmount';
import {Payment} from '@/domain/payment/Payment';
import {PaymentKeypad} from '@/domain/payment/PaymentKeypad';
import {BANK_WITHDRAWAL, USDT_WITHDRAWAL} from '@/domain/payment/paymentKinds';
import {PinStep} from '@/domain/payment/PinStep';
import {LACKS_MONEY, REFUSED, showRefusal, tellPayer, type Refusals} from '@/domain/payment/refusals';
import {doWalletInfoGet} from '@/domain/wallet/walletCalls';
import {t} from '@/i18n';
import {labelOf, showBrokenLimit, type BrokenLimit} from '../labelsAndLimits';
import {TransferOutStyles} from './transferOutStyles';
import {WithdrawalAmount} from './WithdrawalAmount';
import type {Withdrawal, WithdrawalRules} from './withdrawalRules';

export const WAYS_OUT = {
  bank: {
    title: 'page.Wallet_Out',
    kind: BANK_WITHDRAWAL,
    flow: 'BIG_AMOUNT_OUT',
    pinSwitch: 'IsVerifyWithdrawalPaymentCode',
  },
  usdt: {
    title: 'page.Wallet_Out_USDT',
    kind: USDT_WITHDRAWAL,
    flow: 'BIG_AMOUNT_OUT_USDT',
    pinSwitch: 'IsVerifyUsdtWithdrawalPaymentCode',
  },
} as const;

type WayOut = (typeof WAYS_OUT)[keyof typeof WAYS_OUT];

const BELOW_MINIMUM = 'E192';

export type WithdrawalState = {
  rules: WithdrawalRules;
  /** Counts the times that the form was emptied. */
  round: number;
};

export const withdrawalState = (rules: WithdrawalRules): WithdrawalState => ({rules, round: 0});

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

  private readonly payment = new Payment(this, this.way().kind, (reread) =>
    this.setState(({round, rules}) => ({round: round + 1, rules: {...rules, AccountBalance: undefined}}), reread),
  );
  private readonly pin = new PinStep(this, {onPin: (pin) => this.handleTransferVerify(pin)});
  private readonly code = new CodeStep(this, this.way().flow);

  private readonly handleTransferOut = (withdrawal: Withdrawal) => {
    const Currency = this.state.rules.Currency ?? '';
    const {fee} = withdrawal;
    this.payment.begin({...withdrawal, Currency}, () => {
      const next = () => this.handleTransferPIN(withdrawal);
      if (this.code.hasCode || !exact(fee).gt(0)) next();
      else ask(this, `${t('page.Wallet_Out_Alert')}: ${Currency} ${inFull(fee, Currency)}`, next);
    });
  };

  private handleTransferPIN({amount, fee}: Withdrawal) {
    const {rules} = this.state;
    const {app, wallet} = this.readState();
    const needsPin = app[this.way().pinSwitch];
    if (exceedsBalance(rules.AccountBalance, amount, fee)) return tellPayer(this, LACKS_MONEY);
    if (needsPin && !wallet.IsSettingServicePassWord) return this.pin.offerToSet();
    this.code.pass(isLargeAmount(rules, amount, fee), needsPin ? this.pin.ask : () => this.handleTransferVerify(''));
  }

  private handleTransferVerify(ServicePassWord: string) {
    const payee = this.payeeFields(this.code.take());
    this.payment.send(
      ({amount: WithdrawalAmount}) => ({
        body: JSON.stringify({IsAllWithdrawal: false, ServicePassWord, WithdrawalAmount, ...payee}),
      }),
      this.handleFailure,
    );
  }

  /** What was asked for before a payment does not tell what that has left. */
  private readonly readBalance = ({failCatch}: typeof QUIETLY) => {
    const {round, rules} = this.state;
    // The store keeps the main wallet alone, and a withdrawal may be from another.
    const then = (wallet: WalletInfo | null) => {
      if (round !== this.state.round) return failCatch();
      const AccountBalance = wallet?.AccountBalance;
      if (!isAbsent(AccountBalance)) this.setState(({rules}) => ({rules: {...rules, AccountBalance}}));
    };
    this.props.dispatch(doWalletInfoGet(rules.Currency, {then, failCatch}));
  };

  private readonly handleFailure = (failure: Failure<BrokenLimit>) => {
    const {rules} = this.state;
    const rows: Refusals<BrokenLimit> = {
      [REFUSED.codeDue]: this.code.openPage,
      [BELOW_MINIMUM]: (limit) => showBrokenLimit(BELOW_MINIMUM, limit, rules.Currency),
      [REFUSED.walletFrozen]: {alert: 'page.Wallet_Out_Forbidden_Tip'},
      ...this.pin.refusals,
      [REFUSED.balanceTooLow]: LACKS_MONEY,
      [REFUSED.inGame]: {warning: 'http.E286_02'},
    };
    showRefusal(this, failure, rows);
  };

  render() {
    const {theme} = this.props;
    const {rules, round} = this.state;
    return (
      <Page
        theme={theme}
        title={t(this.way().title)}
        leftAction={() => this.props.dispatch(goBack('wallet'))}
        isPlain
        header={this.renderNotice()}
      >
        <AccountWatcher alsoOnReturn onChange={this.readBalance} />
        {this.renderPayee()}
        <View style={TransferOutStyles.separator(theme)} />
        <WithdrawalAmount
          key={round}
          theme={theme}
          rules={rules}
          hasPayee={this.hasPayee()}
          onChange={() => this.code.amountChanged()}
          onSubmit={this.handleTransferOut}
        />
        <PaymentKeypad
          payment={this.payment}
          pin={this.pin}
          title={t('page.Pin_Password')}
          subTitle={t('page.Wallet_Out')}
          lines={({amount, fee, Currency}) => ({
            currency: Currency,
            amount: totalInFull(amount, fee, Currency),
            extra: exact(fee).gt(0) ? labelOf('page.Common_Charge01') + Currency : undefined,
            extraCharge: inFull(fee, Currency),
          })}
        />
      </Page>
    );
  }
}
