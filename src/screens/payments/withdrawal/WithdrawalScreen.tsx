import type {ReactNode} from 'react';
import {View} from 'react-native';
import {exact, isAbsent} from '@/components/money/amount';
import {totalInFull} from '@/components/money/feeLines';
import {inFull} from '@/components/money/moneyFormat';
import {Page} from '@/components/page/Page';
import {PinKeypadSheet} from '@/components/pin/PinKeypadSheet';
import {TransactionCategory, TransactionType} from '@/components/transactions/transactionTypes';
import {AccountWatcher} from '@/core/navigation/AccountWatcher';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {goBack} from '@/core/navigation/navActions';
import {API_PATHS} from '@/core/network/apiPaths';
import type {Failure} from '@/core/network/callApi';
import {withOrderToken, type RenewOr} from '@/core/network/orderToken';
import {silently, type QUIETLY} from '@/core/network/showFailure';
import {ask} from '@/core/overlay/alerts';
import type {AppDispatch} from '@/core/store/state';
import type {WalletInfo} from '@/core/store/userRecord';
import type {CodeProof} from '@/domain/oneTimeCode/verifyCodeParams';
import type {OrderDetail} from '@/domain/orders/orderParams';
import {doRecordApply} from '@/domain/orders/orderRouting';
import {CodeStep} from '@/domain/payment/CodeStep';
import {exceedsBalance, isLargeAmount} from '@/domain/payment/largeAmount';
import {Payment} from '@/domain/payment/Payment';
import {movesAmount, walletPayments} from '@/domain/payment/paymentLists';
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

/** What the button has handed over: this is what is checked, shown above the keypad and sent. */
type Order = Withdrawal & {Currency: string};

export type WithdrawalState = {
  rules: WithdrawalRules;
  withdrawal: Withdrawal;
  /** Counts the times that the form was emptied. */
  round: number;
};

export const withdrawalState = (rules: WithdrawalRules): WithdrawalState => ({
  rules,
  withdrawal: {amount: '0', fee: '0'},
  round: 0,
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

  private readonly payment = new Payment<Order, unknown>(this, {
    api: this.way().api,
    list: walletPayments([TransactionType.CashWithdrawal], {
      fits: (movement, {amount}) => movesAmount(movement, amount),
      receiptOf: () => null,
    }),
    finish: (order, _, dispatch) => this.handleRecordApply(dispatch, order),
    restart: (reread) =>
      this.setState(({round, rules}) => ({round: round + 1, rules: {...rules, AccountBalance: undefined}}), reread),
  });
  private readonly pin = new PinStep(this, {onPin: (pin) => this.handleTransferVerify(pin)});
  private readonly code = new CodeStep(this, this.way().flow);

  private readonly handleTransferOut = (withdrawal: Withdrawal) => {
    const Currency = this.state.rules.Currency ?? '';
    const {fee} = withdrawal;
    this.payment.begin({...withdrawal, Currency}, () =>
      this.setState({withdrawal}, () => {
        if (this.code.hasCode || !exact(fee).gt(0)) return this.handleTransferPIN();
        ask(this, `${t('page.Wallet_Out_Alert')}: ${Currency} ${inFull(fee, Currency)}`, this.handleTransferPIN);
      }),
    );
  };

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
    const body = ({amount: WithdrawalAmount}: Order) =>
      JSON.stringify({
        IsAllWithdrawal: false,
        ServicePassWord,
        WithdrawalAmount,
        ...this.payeeFields(this.code.fields),
      });
    this.payment.send((order) => ({body: body(order), done: this.code.spend}), this.handleFailure);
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

  /**
   * The withdrawal stands whether or not its order can be read: without it the result page tells what is known.
   * A toast about the order or the balance would read as its failure.
   */
  private handleRecordApply(dispatch: AppDispatch, {amount, fee, Currency}: Order) {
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
    const {rules, withdrawal, round} = this.state;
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
        <PinKeypadSheet
          {...this.pin.keypad}
          title={t('page.Pin_Password')}
          subTitle={t('page.Wallet_Out')}
          currency={currency}
          amount={totalInFull(amount, fee, currency)}
          extra={exact(fee).gt(0) ? labelOf('page.Common_Charge01') + currency : undefined}
          extraCharge={inFull(fee, currency)}
        />
      </Page>
    );
  }
}
