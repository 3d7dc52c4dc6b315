/*
 * Handles the app's calls for putting money in: it shows the terms and the banks, opens orders and
 * takes the proof of payment. Bank transfer, scan and internet banking each check their bank
 * first, then meet in `open`, which settles the currency, the amount and the channel before the
 * order desk gets the order. The bank that a user last applied to is kept per world, so that
 * `boundBank` can offer it again. A transfer order then waits for `takeProof`, which queues it and
 * sends it to review.
 */
import {TransactionCategory as Category} from '../../src/components/transactions/transactionTypes';
import {BANKS} from '../money/bankCards';
import {OrderStatus} from '../money/history';
import {readAmount} from '../money/payment';
import {keepUpload} from '../api/uploads';
import {ownCurrency} from '../money/wallets';
import {refuse, signedIn, type Area, type SignedInCall} from '../area';
import {areaState} from '../world';
import {channelFor, INTERNET_BANKING, topUpLimits} from './channels';
import {cancelOrder, openTopUp, ordersOf, sendToReview} from './orderDesk';
import {paymentAddress, qrAddress} from './paymentPage';
import {receivingAccount} from './receivingAccount';

type InCurrency = {Currency: string};
type Application = InCurrency & {RechargeAmount: string};

/**
 * Banks without a `Status` stay in this list, so whoever opens an order has to check that as well.
 */
const banksIn = (currency: string) => BANKS.filter(({Currency}) => Currency === currency);
const bankCategory = (isLarge: number) => (isLarge ? Category.VipTopUp : Category.TopUp);

/** The id of the receiving bank, by user code, currency and category. */
const boundBanksOf = areaState(() => new Map<string, number>());
/**
 * `boundBank` reads and `applyByBank` writes through this key. Both have to build it from the same
 * body currency and category, or a binding would not be found again.
 */
const bindingOf = ({account, body}: SignedInCall<InCurrency>, category: number) =>
  [account.Code, body.Currency, category].join();

function offer(call: SignedInCall<InCurrency>, category: number, platform?: string) {
  const Currency = ownCurrency(call, call.body.Currency);
  return {...topUpLimits(channelFor(Currency, category, platform), Currency), Currency};
}

/**
 * `SuperiorBankId` is undefined until the user has applied to a bank in this currency and
 * category.
 */
function boundBank(call: SignedInCall<InCurrency & {BankCategory: number}>) {
  const category = bankCategory(call.body.BankCategory);
  const SuperiorBankId = boundBanksOf(call.world).get(bindingOf(call, category));
  return {...offer(call, category), IsBindSuperiorBank: SuperiorBankId !== undefined, SuperiorBankId};
}

/**
 * The currency is settled first because the amount is read by its rules. Either step can refuse,
 * and then no order is opened.
 */
function open(call: SignedInCall<Application>, category: number, fields: object, platform?: string) {
  const Currency = ownCurrency(call, call.body.Currency);
  const amount = readAmount(call.body.RechargeAmount, Currency);
  return openTopUp(call, channelFor(Currency, category, platform), Currency, amount, {...fields});
}

/** The bank is bound even when the amount is then refused. */
function applyByBank(call: SignedInCall<Application & {SuperiorBankId: number; ScoreCategory: number}>) {
  const {SuperiorBankId, ScoreCategory, Currency} = call.body;
  const category = bankCategory(ScoreCategory);
  // An unknown id, or a bank of another currency, gives E269. A bank that is known but has no
  // `Status` gives E263.
  const bank = banksIn(Currency).find(({Id}) => Id === SuperiorBankId) ?? refuse('E269');
  if (!bank.Status) refuse('E263');
  // This replaces the earlier binding under the same key. A bank that was refused above leaves
  // that binding as it was.
  boundBanksOf(call.world).set(bindingOf(call, category), bank.Id);
  // The order carries the account made from the bank's id: 12 gives the `BankCard` 800123450012.
  return open(call, category, receivingAccount(bank));
}

function applyByScan(call: SignedInCall<Application & {BankId: number}>) {
  const bank = banksIn(call.body.Currency).find(({Id, Status}) => Status && Id === call.body.BankId) ?? refuse('E263');
  return open(call, Category.ScanTopUp, receivingAccount(bank));
}

function applyOnline(call: SignedInCall<Application & {BankCode: string}>) {
  const {BankCode, Currency} = call.body;
  const bank = banksIn(Currency).find((each) => each.Status && each.BankCode === BankCode) ?? refuse('E263');
  // The order comes before the address, which ends in its `OrderCode`. Both use the internet
  // banking channel, so the page belongs to the channel of the order.
  const {OrderCode} = open(call, Category.TopUp, {BankCode, BankName: bank.BankName}, INTERNET_BANKING);
  const channel = channelFor(Currency, Category.TopUp, INTERNET_BANKING);
  return {Url: `${paymentAddress(call, channel, Currency)}&order=${OrderCode}`};
}

function takeProof(call: SignedInCall<{Id: string}>) {
  const order = ordersOf(call).find(({Id}) => String(Id) === call.body.Id) ?? refuse('E106');
  // Only a fresh order without a payment platform takes a proof. The check stands before
  // `keepUpload`, so a refused call stores no picture.
  if (order.Status !== OrderStatus.created || order.PaymentPlatform) refuse('E100');
  const {address} = keepUpload(call);
  // The order has to be queued and carry its voucher before the review gets it.
  Object.assign(order, {Status: OrderStatus.queued, TransactionVoucher: address, UploadedS3: true});
  sendToReview(call, order);
  return [address];
}

/** The top-ups that the app's own forms open. */
export const topUpsArea: Area = {
  api: {
    APIUrl: {
      '/Bank/GetBindSuperiorBank': signedIn(boundBank),
      '/Topup/RechargeApply': signedIn(applyByBank),
      '/Topup/QrPayOfflineRechargeApply': signedIn(applyByScan),
      '/Topup/OnlineRechargeApply': signedIn(applyOnline),
      '/Topup/CancelRechargeApply': signedIn<{Id: number; IsOnlineTopUp?: boolean}>((call) =>
        cancelOrder(
          call,
          call.body.Id,
          ({TransactionType, PaymentPlatform}) =>
            TransactionType !== Category.Withdrawal && Boolean(PaymentPlatform) === Boolean(call.body.IsOnlineTopUp),
        ),
      ),
    },
    OrderUrl: {
      '/Bank/GetHigherBank': signedIn<InCurrency>(({body}) => banksIn(body.Currency)),
      '/Bank/GetInternetBank': signedIn<InCurrency>((call) => ({
        ...offer(call, Category.TopUp, INTERNET_BANKING),
        BankList: BANKS,
      })),
      '/Bank/GetQrPayBankInfo': signedIn<InCurrency>((call) => ({
        ...offer(call, Category.ScanTopUp),
        BankList: banksIn(call.body.Currency),
      })),
      '/QrCode/GenerateOrderQrCode': signedIn<{FlowNumber: string}>((call) =>
        qrAddress(
          call.origin,
          ordersOf(call).find((each) => each.OrderCode === call.body.FlowNumber) ?? refuse('E106'),
        ),
      ),
      '/Topup/RechargeVoucher': signedIn(takeProof),
    },
  },
};
