import {IMAGES} from '@/core/look/images';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {t} from '@/i18n';
import {codeTable, sameCode, type Code} from './codeTable';
import {STATUS_LOOKS, type StatusLook} from './statusLooks';
import {TransactionCategory, TransactionMethod} from './transactionTypes';

/** The `Status` codes of an order, by what they mean to the user. */
export const ORDER_STATUS = {
  created: [0],
  successful: [1, 22, 25],
  failed: [2, 26],
  submitted: [3],
  cancelled: [4, 23, 24],
  queued: [5],
  unpaid: [6],
  inReview: [7, 8, 9, 10, 12, 14, 16, 20, 21],
  abnormal: [15],
} satisfies Record<string, readonly number[]>;

/** The `OrderLabel` that earns the plus badge. */
export const PLUS_LABEL = 10;

const {pending, inReview, successful, failed} = STATUS_LOOKS;
const neutral = (text?: StatusLook['text'], image?: number): StatusLook => ({text, colour: 'txtGrayColor', image});

type Order = {type: Code; method: Code; isLock: Code};

const isByBank = ({method}: Order) => sameCode(method, TransactionMethod.Bank);
const isOnlineTopUp = ({type, method}: Order) =>
  sameCode(type, TransactionCategory.TopUp) && sameCode(method, TransactionMethod.Online);

function created(order: Order): StatusLook {
  if (sameCode(order.type, TransactionCategory.Withdrawal)) return pending;
  return isByBank(order)
    ? neutral('page.Order_Upload_Wait', IMAGES.vq_order_upload_wait)
    : neutral('page.Order_Status_New', IMAGES.vq_order_new);
}

function submitted(order: Order): StatusLook {
  const image = IMAGES.vq_order_upload_success;
  if (!isByBank(order)) return inReview;
  if (sameCode(order.type, TransactionCategory.TopUp)) return neutral('page.Order_Upload', image);
  return sameCode(order.type, TransactionCategory.VipTopUp) ? {...inReview, image} : inReview;
}

const lookRule = codeTable<(order: Order) => StatusLook>(
  [
    [ORDER_STATUS.created, created],
    [ORDER_STATUS.successful, () => successful],
    [ORDER_STATUS.failed, () => failed],
    [ORDER_STATUS.submitted, submitted],
    [ORDER_STATUS.cancelled, () => neutral('page.Common_Canceled', IMAGES.vq_order_cancel)],
    [ORDER_STATUS.queued, ({isLock}) => (sameCode(isLock, 0) ? pending : inReview)],
    [ORDER_STATUS.unpaid, (order) => (isOnlineTopUp(order) ? inReview : neutral('page.Order_Status_Pay'))],
    [ORDER_STATUS.inReview, () => inReview],
    [ORDER_STATUS.abnormal, () => ({...failed, text: 'page.Order_Status_Unnomal', image: IMAGES.vq_status_anomaly})],
  ],
  () => neutral(),
);

/** Nothing for a status that the app does not know. */
export function getStatus(type: Code, method: Code, status: Code, isLock?: Code) {
  const {text} = lookRule(status)({type, method, isLock});
  return text && t(text);
}

export const getStatusIcon = (type: Code, method: Code, status: Code, isLock?: Code) =>
  lookRule(status)({type, method, isLock}).image;

type ColouredOrder = {TransactionType?: Code; TransactionMethod?: Code; Status?: Code; isLock?: Code; theme: ThemeKey};

export function getStatusColor({TransactionType: type, TransactionMethod: method, ...order}: ColouredOrder) {
  return THEME_PALETTES[order.theme][lookRule(order.Status)({type, method, isLock: order.isLock}).colour];
}
