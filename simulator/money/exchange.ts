/*
 * Quotes the rate between two of a user's wallets and carries out the exchange. The payment
 * computes the quote afresh and takes only the currencies, the amount and the PIN from the
 * request. Its checks run before the first booking, because `book` adds a record without looking
 * at the balance. The fee and both records rest on that one quote.
 */
import {TransactionType} from '../../src/components/transactions/transactionTypes';
import {refuse, signedIn, type Area, type SignedInCall} from '../area';
import {platformTime} from '../clock';
import {perDollar} from './balances';
import {BalanceType} from './history';
import {historyOf} from './past';
import {checkBalance, checkPin, feeOf, readAmount, smallestUnit} from './payment';
import {ownCurrency} from './wallets';

type Pair = {SourceCurrency: string; TargetCurrency: string};

/** Selling dollars is free. The small currencies are quoted by the thousand. */
function quoteOf(call: SignedInCall<Pair>) {
  const {world, account, body} = call;
  const [source, target] = [ownCurrency(call, body.SourceCurrency), ownCurrency(call, body.TargetCurrency)];
  const history = historyOf(world, account);
  // A rate keeps four decimals, too few for a single small unit: with 16000 IDR and 4 MYR to the
  // dollar, one IDR is 0.00025 MYR, but a thousand are 0.25.
  const MinFaceValue = smallestUnit(source) === 1 ? 1000 : 1;
  return {
    MinFaceValue,
    ExchangeRate: Number(((MinFaceValue * perDollar(target)) / perDollar(source)).toFixed(4)),
    ServiceCharge: {ChargePercentage: source === 'USD' ? 0 : 0.002, MinCharge: 0, MaxCharge: 5 * perDollar(source)},
    SourceCurrencyBalance: history.balance(BalanceType.cash, source),
    TargetCurrencyBalance: history.balance(BalanceType.cash, target),
    IsSettingServicePassWord: account.Pin !== '',
  };
}

/** Reckoned on whole numbers, and rounded to cents as a double. */
function bought(amount: number, {ExchangeRate, MinFaceValue}: ReturnType<typeof quoteOf>, currency: string) {
  // 50000 IDR at 0.2876 by the thousand: 5,000,000 * 2876 / 1,000,000,000 = 14.38. The million
  // undoes the factors 100 and 10,000.
  const product = Math.round(amount * 100) * Math.round(ExchangeRate * 10_000);
  const rounded = Number((product / (1_000_000 * MinFaceValue)).toFixed(2));
  return smallestUnit(currency) === 1 ? Math.floor(rounded) : rounded;
}

function exchange(call: SignedInCall<Pair & {Amount: string; ServicePassWord: string}>) {
  const {world, account, body} = call;
  const {SourceCurrency, TargetCurrency} = body;
  checkPin(call, body.ServicePassWord);
  if (SourceCurrency === TargetCurrency) refuse('E100');
  const quote = quoteOf(call);
  const {ExchangeRate, MinFaceValue} = quote;
  const SourceAmount = readAmount(body.Amount, SourceCurrency);
  // A target that rounds to zero is refused: 0.01 at a rate of 0.25 gives 0.0025, hence 0.
  const TargetAmount = bought(SourceAmount, quote, TargetCurrency) || refuse('E184');
  const ServiceCharge = feeOf(quote.ServiceCharge, SourceAmount, SourceCurrency);
  checkBalance(call, SourceAmount + ServiceCharge, SourceCurrency);

  // One record tells of both wallets.
  const history = historyOf(world, account);
  const type = TransactionType.WALLET_EXCHANGE;
  // `fee` lowers the source wallet further: 100 with a fee of 0.2 takes 100.2.
  history.book(type, -SourceAmount, {Currency: SourceCurrency, fee: ServiceCharge, fields: {IsUnlisted: true}});
  // Here the charge is a mere field, not a `fee`, so the target wallet's record shows it without
  // paying it again.
  const fields = {SourceCurrency, ExchangeRate, ServiceCharge, Reference: `${body.Amount}|${MinFaceValue}`};
  const {TransactionFlowNumber: FlowNumber} = history.book(type, TargetAmount, {Currency: TargetCurrency, fields});
  return {SourceAmount, ServiceCharge, TargetAmount, ExchangeRate, FlowNumber, Date: platformTime()};
}

/** Money from one of a user's wallets to another. */
export const exchangeArea: Area = {
  api: {
    WalletApi: {
      '/Transfer/GetWalletCurrencyExchangeRate': signedIn(quoteOf),
      '/Transfer/UserWalletCurrencyExchange': signedIn(exchange),
    },
  },
};
