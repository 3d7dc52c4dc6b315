/*
 * Turns a system message into words and pictures: a head's title and icon, the detail sentence,
 * the outcome of an application, the time and a one-line summary. Titles, details, outcomes and
 * summaries are table lookups, and their entries hold text keys or functions so that `t` runs when
 * a text is asked for. The cards pass in fields already parsed; `getHomeStatusShow` and
 * `getStatusTip` take a raw row and parse it themselves.
 */
import type {ImageSourcePropType} from 'react-native';
import {codeTable, sameCode} from '@/components/transactions/codeTable';
import {getStatus} from '@/components/transactions/orderStatus';
import {TransactionType} from '@/components/transactions/transactionTypes';
import {DateUtil} from '@/core/basics/dateUtil';
import {BrandAssets} from '@/core/look/brandAssets';
import {IMAGES} from '@/core/look/images';
import {t, type TextKey} from '@/i18n';
import {PushType} from '../pushTypes';
import {amountText, getSystemDetailTitle, namedAsTransfer, shownAmount} from './billNotices';
import {
  kindOf,
  MessageType,
  parseMessage,
  textOf,
  type ExtendedData,
  type MessageKind,
  type ParsedMessage,
  type SystemMessage,
} from './systemMessage';

type Type = number | undefined;

/**
 * The same status number means different things: 1 is a verification still waiting but a friend
 * request refused.
 */
const APPROVED = 0;
const REAL_NAME_WAITING = 1;
const FRIEND_REFUSED = 1;

/** Without a picture of its own, a head has the brand's. */
const HEADS: Record<MessageKind, {title: TextKey; picture?: ImageSourcePropType}> = {
  friendRequest: {title: 'page.Friend', picture: IMAGES.vq_friend_add},
  friendReply: {title: 'page.Friend', picture: IMAGES.vq_friend_add},
  transaction: {title: 'page.Common_Transfer', picture: IMAGES.vq_system_transfer},
  order: {title: 'page.Order', picture: IMAGES.vq_system_order},
  reward: {title: 'page.AngPao_System_Reward', picture: IMAGES.vq_system_reward},
  platformNotice: {title: 'page.Common_Platform', picture: IMAGES.vq_system_plaform},
  frequentLogins: {title: 'page.Common_Platform', picture: IMAGES.vq_system_plaform},
  groupApplication: {title: 'page.Common_System'},
  realNameResult: {title: 'page.Common_System'},
  serviceReply: {title: 'page.Common_Service_Contact', picture: IMAGES.vq_system_service},
};

function getSystemTitle(type: Type, pushType?: ExtendedData['PushType']) {
  const kind = kindOf(type, pushType);
  return kind ? t(HEADS[kind].title) : '';
}

/**
 * The brand's picture is asked for at call time rather than stored in `HEADS`, so a theme set
 * after loading still counts. An unknown type gives undefined.
 */
function getSystemIcon(type: Type, pushType?: ExtendedData['PushType']) {
  const kind = kindOf(type, pushType);
  return kind && (HEADS[kind].picture ?? BrandAssets.getBrandSystemIcon());
}

const isApproved = ({Status}: ExtendedData) => sameCode(Status, APPROVED);
export const isRefusal = ({Status}: ExtendedData) => sameCode(Status, FRIEND_REFUSED);
const tagged = (tag: string, text: string) => `[${tag}] ${text}`;

/**
 * Types left out, such as transactions, have no detail and give ''. An empty group name is
 * replaced by `page.Muc`, whereas an empty real name leaves the tag alone: '[Identity Verify] '.
 */
const detailRule = codeTable<(extras: ExtendedData) => string>(
  [
    [[MessageType.friendRequest], () => t('page.System_Friend_Add')],
    [
      [MessageType.friendReply],
      (reply) => t(isRefusal(reply) ? 'page.System_Friend_Refuse' : 'page.System_Friend_Accept'),
    ],
    [[MessageType.order], () => t('page.Order')],
    [[MessageType.realNameResult], ({RealName}) => tagged(t('page.Real_Name_Verification'), textOf(RealName))],
    [[MessageType.groupApplication], ({GroupName}) => tagged(t('page.Muc_Apply'), textOf(GroupName) || t('page.Muc'))],
  ],
  () => '',
);

const getSystemDetail = (type: Type, extras: ExtendedData) => detailRule(type)(extras);

/** `label` is what a screen reader says for the picture. */
type Outcome = {picture: number; label: TextKey};

const SUCCEEDED: Outcome = {picture: IMAGES.vq_status_success, label: 'page.Common_Success'};
const WAITING: Outcome = {picture: IMAGES.vq_status_wait, label: 'page.Order_Status_Examine_Wait'};
const FAILED: Outcome = {picture: IMAGES.vq_status_fail, label: 'page.Common_Fail'};

const realNameOutcome = codeTable(
  [
    [[APPROVED], SUCCEEDED],
    [[REAL_NAME_WAITING], WAITING],
  ],
  FAILED,
);

/**
 * The first lookup, by push type, yields a second table that takes the status. Status 1 is
 * therefore waiting under a verification and failed under a group application. The fallback is a
 * function for the same reason: it is called with the status at once.
 */
const outcomeRule = codeTable<(status: ExtendedData['Status']) => Outcome | undefined>(
  [
    [[PushType.realNameResult], realNameOutcome],
    [[PushType.group], codeTable([[[APPROVED], SUCCEEDED]], FAILED)],
  ],
  () => undefined,
);

/** How a verification or a group application has ended. */
export const outcomeOf = (extras: ExtendedData) => outcomeRule(extras.PushType)(extras.Status);

export const orderStatusText = (order: ExtendedData) =>
  getStatus(order.TransactionType, order.TransactionMethod, order.Status) ?? '';

export function messageTime({date, extras}: ParsedMessage) {
  // '2020-06-18T12:46:11.123' becomes '2020/06/18 12:46:11'. The clock time is kept as sent, with
  // no shift between time zones.
  const [time] = date.replaceAll('-', '/').replace('T', ' ').split('.');
  // An empty date stays empty through the step above, and the `Time` field takes over.
  return time || DateUtil.dateFormat(extras.Time, 'yyyy-MM-dd hh:mm:ss');
}

function transactionSummary(bill: ExtendedData, hidesCurrency: boolean) {
  // An array, so that hiding the currency drops its space as well.
  const currency = hidesCurrency ? [] : [textOf(bill.Currency)];
  // `amountText` gets no currency here, so 1500 in IDR reads 1,500.00 rather than 1,500.
  return [namedAsTransfer(bill), ...currency, amountText(shownAmount(bill))].join(' ');
}

const friendSummary = (type: number) => (extras: ExtendedData) =>
  `${textOf(extras.FullName)} ${getSystemDetail(type, extras)}`;

const byApproval = (approved: TextKey, refused: TextKey) => (extras: ExtendedData) =>
  t(isApproved(extras) ? approved : refused);

const summaryRule = codeTable<(extras: ExtendedData, hidesCurrency: boolean) => string>(
  [
    [[MessageType.friendRequest], friendSummary(MessageType.friendRequest)],
    [[MessageType.friendReply], friendSummary(MessageType.friendReply)],
    [[MessageType.platformNotice], ({Title, Content}) => `${textOf(Title)} ${textOf(Content)}`],
    [[MessageType.realNameResult], byApproval('page.Real_Name_Success', 'page.Real_Name_Fail')],
    [[MessageType.order], (order) => `${getSystemDetailTitle(order)} ${orderStatusText(order)}`],
    [[MessageType.transaction], transactionSummary],
    [[MessageType.groupApplication], byApproval('page.Muc_Apply_Success', 'page.Muc_Apply_Fail')],
  ],
  () => '',
);

/** A message in one line. */
function getHomeStatusShow(message: SystemMessage | null | undefined, hidesCurrency = false) {
  // Parsing null would not fail but would leave a bare '[] ', hence the early return.
  if (!message) return '';
  const {type, extras} = parseMessage(message);
  // Verification has a tag of its own in place of the system title. The push type is not passed,
  // so a reward is tagged as a platform notice.
  const tag = type === MessageType.realNameResult ? t('page.Real_Name_Verification') : getSystemTitle(type);
  return tagged(tag, summaryRule(type)(extras, hidesCurrency));
}

/** Marks the refund of a red packet. */
function getStatusTip(message: SystemMessage | null | undefined) {
  if (!message) return ' ';
  const {info, BillType} = parseMessage(message).extras;
  const isRefund = sameCode(info, PushType.transaction) && sameCode(BillType, TransactionType.BackRedPacket);
  return isRefund ? t('page.RedBag_Back') : '';
}

/** The titles, pictures and lines of system messages. */
export const SystemMessageUtil = {
  getSystemTitle,
  getSystemIcon,
  getSystemDetailTitle,
  getSystemDetail,
  /** @unused */
  getSystemStatusIcon: (extras: ExtendedData) => outcomeOf(extras)?.picture,
  getHomeStatusShow,
  getStatusTip,
};
