/*
 * Pays money out to a bank card or a USDT address. Both ways check the payee and then go through
 * `apply`, which takes its limits from `rulesOf`, the same figures that the app is shown
 * beforehand. Every check comes before the first change, so a refused application leaves neither
 * an order nor a booking. After that the order is filed, the money is booked against its code, and
 * the review starts.
 */
import {
  TransactionCategory as Category,
  TransactionType as Type,
} from '../../src/components/transactions/transactionTypes';
import {cardsOf} from '../money/bankCards';
import {BalanceType, inCents, OrderStatus} from '../money/history';
import {historyOf} from '../money/past';
import {
  checkBalance,
  checkLargeAmount,
  checkPin,
  feeOf,
  readAmount,
  thresholdsOf,
  type CodeFields,
} from '../money/payment';
import {realNameOf, RealNameStatus} from '../account/realName';
import {ownCurrency} from '../money/wallets';
import {refuse, signedIn, type Area, type Fields, type SignedInCall} from '../area';
import {platformTime} from '../clock';
import {checkNotInGame} from '../games/Player';
import {channelFor, roundSum, USDT_PLATFORM} from './channels';
import {cancelOrder, isRunning, ordersOf, runningOrder, sendToReview} from './orderDesk';

/**
 * Withdrawals per day and currency: the first is free of charge, and the fifth is the last.
 */
const PER_DAY = {free: 1, all: 5};
/**
 * The app is offered this list, and `applyToAddress` accepts only the `Values` in it.
 */
const PROTOCOLS = [
  {Name: 'TRC20 (Tron)', Values: 'TRC20'},
  {Name: 'ERC20 (Ethereum)', Values: 'ERC20'},
];

type Application = CodeFields & {Currency: string; ServicePassWord: string; WithdrawalAmount: string};

function rulesOf(call: SignedInCall<{Currency: string}>) {
  const {world, account, body} = call;
  const currency = ownCurrency(call, body.Currency);
  // Counts today's withdrawals in this currency that are running or successful; others do not use
  // up the day's allowance. The first ten characters of the platform's time are the date, so
  // `ApplyDate` has to start in the same form.
  const today = ordersOf(call)
    .filter((order) => order.TransactionType === Category.Withdrawal && order.Currency === currency)
    .filter((order) => order.ApplyDate.startsWith(platformTime().slice(0, 10)))
    .filter((order) => isRunning(order) || order.Status === OrderStatus.successful);
  // With two withdrawals today, the free count is max(0, 1 - 2) = 0 and three of the five remain.
  return {
    ServiceCharge: {ChargePercentage: 0.01, MinCharge: roundSum(1, currency), MaxCharge: roundSum(50, currency)},
    FreeWithdrawalCount: Math.max(0, PER_DAY.free - today.length),
    WithdrawalCount: Math.max(0, PER_DAY.all - today.length),
    WithdrawalMinAmount: roundSum(10, currency),
    WithdrawalMaxAmount: roundSum(10_000, currency),
    PerDayUpperLimitWithdrawal: roundSum(10_000 * PER_DAY.all, currency),
    AccountBalance: historyOf(world, account).balance(BalanceType.cash, currency),
    ...thresholdsOf(world, account, currency),
  };
}

/** The money leaves with the application, the fee on top of it. */
function apply(call: SignedInCall<Application>, payee: Fields, PaymentPlatform = '') {
  const {world, account, body} = call;
  const {Currency} = body;
  // Read before the order is filed, so the counts leave this application out.
  const rules = rulesOf(call);
  const amount = readAmount(body.WithdrawalAmount, Currency);
  // While a free withdrawal is left there is no fee. Otherwise a fee of 2 on 200 makes a
  // `TotalAmount` of 202, and that sum, not the 200, has to pass the balance check.
  const ServiceCharge = rules.FreeWithdrawalCount ? 0 : feeOf(rules.ServiceCharge, amount, Currency);
  const TotalAmount = inCents(amount + ServiceCharge);
  checkPin(call, body.ServicePassWord);
  checkNotInGame(call);
  if (realNameOf(account).UserIsRealNameStatus !== RealNameStatus.verified) refuse('E231');
  // One running withdrawal per channel and currency; another has to wait until it ends.
  if (runningOrder(call, channelFor(Currency, Category.Withdrawal, PaymentPlatform), Currency)) refuse('E169');
  // Both limits are inclusive: exactly the minimum or the maximum passes. A used-up day gives the
  // same E184 as too large an amount.
  if (amount < rules.WithdrawalMinAmount) refuse('E192', {Amount: rules.WithdrawalMinAmount});
  if (amount > rules.WithdrawalMaxAmount || rules.WithdrawalCount === 0) refuse('E184');
  checkBalance(call, TotalAmount, Currency);
  checkLargeAmount(call, TotalAmount, Currency);

  const history = historyOf(world, account);
  const fields = {...payee, ServiceCharge, TotalAmount};
  // Filed before the booking, which needs the `OrderCode` as its reference.
  const order = history.fileOrder(Category.Withdrawal, OrderStatus.created, amount, {
    Currency,
    PaymentPlatform,
    fields,
  });
  // The amount goes in as a negative sum and the fee separately, so it must not be added to the
  // amount here.
  history.book(Type.CashWithdrawal, -amount, {Currency, fee: ServiceCharge, fields: {Reference: order.OrderCode}});
  sendToReview(call, order);
}

function applyToBank(call: SignedInCall<Application & {BankId: number}>) {
  const {world, account, body} = call;
  // The search covers only the user's own cards in this currency, so another user's card id gives
  // E263.
  const card = cardsOf(world, account, body.Currency).find(({Id}) => Id === body.BankId) ?? refuse('E263');
  const {BankCode, BankName, BankCard, BankAccountName} = card;
  apply(call, {BankCode, BankName, BankCard, BankAccountName});
}

function applyToAddress(call: SignedInCall<Application & {Protocol: string; Address: string}>) {
  const {Protocol, Address} = call.body;
  // The address must be letters and digits, at least one; its length and checksum are not tested.
  if (!PROTOCOLS.some(({Values}) => Values === Protocol) || !/^[0-9a-z]+$/i.test(Address)) refuse('E100');
  apply(call, {Account: `USDT-${Protocol}`, Address}, USDT_PLATFORM);
}

/**
 * The condition given to `cancelOrder` keeps the cancelling here to withdrawals; top-ups have a
 * route of their own.
 */
export const withdrawalsArea: Area = {
  api: {
    APIUrl: {
      '/Withdraw/GetWithdrawalInfo': signedIn<{Currency: string}>((call) => ({
        ...rulesOf(call),
        BankList: cardsOf(call.world, call.account, call.body.Currency),
      })),
      '/Withdraw/GetUsdtWithdrawalInfo': signedIn(rulesOf),
      '/Withdraw/GetUsdtProtocol': signedIn(() => PROTOCOLS),
      '/Withdraw/WithdrawalApply': signedIn(applyToBank),
      '/Withdraw/UsdtWithdrawalApply': signedIn(applyToAddress),
      '/Withdraw/CancelWithdrawalApply': signedIn<{Id: number}>((call) =>
        cancelOrder(call, call.body.Id, ({TransactionType}) => TransactionType === Category.Withdrawal),
      ),
    },
  },
};
