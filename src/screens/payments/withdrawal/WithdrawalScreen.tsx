import type {ReactNode} from 'react';
import {View} from 'react-native';
import {exact, isAbsent} from '@/components/money/amount';
import {totalInFull} from '@/components/money/feeLines';
import {inFull} from '@/components/money/moneyFormat';
import {Page} from '@/components/page/Page';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {goBack} from '@/core/navigation/navActions';
import {API_PATHS} from '@/core/network/apiPaths';
import type {Failure} from '@/core/network/callApi';
import {ask} from '@/core/overlay/alerts';
import {UpToDate} from '@/core/readings/UpToDate';
import type {CodeProof} from '@/domain/oneTimeCode/verifyCodeParams';
import {CodeStep} from '@/domain/payment/CodeStep';
import {exceedsBalance, isLargeAmount} from '@/domain/payment/largeAmount';
import {Payment} from '@/domain/payment/Payment';
import {PaymentKeypad} from '@/domain/payment/PaymentKeypad';
import {WITHDRAWAL} from '@/domain/payment/paymentKinds';
import {PinStep} from '@/domain/payment/PinStep';
import {LACKS_MONEY, REFUSED, showRefusal, tellPayer, type Refusals} from '@/domain/payment/refusals';
import {walletOf} from '@/domain/wallet/walletCalls';
import {t} from '@/i18n';
import {labelOf, showBrokenLimit, type BrokenLimit} from '../labelsAndLimits';
import {TransferOutStyles} from './transferOutStyles';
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

  private readonly payment = new Payment(this, WITHDRAWAL, () => this.setState(({round}) => ({round: round + 1})));
  private readonly pin = new PinStep(this, {onPin: (pin) => this.handleTransferVerify(pin)});
  private readonly code = new CodeStep(this, this.way().flow);

  componentDidMount() {
    const {AccountBalance} = this.state.rules;
    // It has just been read with the rules.
    if (!isAbsent(AccountBalance))
      this.props.dispatch(walletOf.learn(this.about, {...walletOf.in(this.readState(), this.about), AccountBalance}));
  }

  /** It need not be the main wallet. */
  private get about() {
    return {Currency: this.state.rules.Currency ?? ''};
  }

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
    const state = this.readState();
    const needsPin = state.app[this.way().pinSwitch];
    const balance = walletOf.in(state, this.about)?.AccountBalance;
    if (exceedsBalance(balance, amount, fee)) return tellPayer(this, LACKS_MONEY);
    if (needsPin && !this.pin.isSet) return this.pin.offerToSet();
    this.code.pass(isLargeAmount(rules, amount, fee), needsPin ? this.pin.ask : () => this.handleTransferVerify(''));
  }

  private handleTransferVerify(ServicePassWord: string) {
    this.payment.send(({amount: WithdrawalAmount}) => {
      const payee = this.payeeFields(this.code.take());
      const body = JSON.stringify({IsAllWithdrawal: false, ServicePassWord, WithdrawalAmount, ...payee});
      return () => ({api: this.way().api, body});
    }, this.handleFailure);
  }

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
        {this.renderPayee()}
        <View style={TransferOutStyles.separator(theme)} />
        <UpToDate reading={walletOf} about={this.about}>
          {(wallet) => (
            <WithdrawalAmount
              key={round}
              theme={theme}
              rules={{...rules, AccountBalance: wallet?.AccountBalance}}
              hasPayee={this.hasPayee()}
              onChange={() => this.code.amountChanged()}
              onSubmit={this.handleTransferOut}
            />
          )}
        </UpToDate>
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
