import {exact, isAbsent, type Absent} from '@/components/money/amount';
import {MoneyFormat} from '@/components/money/moneyFormat';
import type {OpenChat} from '@/core/chat/chatRow';
import type {RedPacketConfig} from '@/core/store/serverConfig';
import type {CodeProof} from '@/domain/oneTimeCode/verifyCodeParams';
import {isPayable} from '@/domain/payment/amountToSend';
import {fillText, t, Translator} from '@/i18n';
import {isLucky, totalOf, type Kind} from '../packetKinds';

/** `amount` is a lucky packet's total, or a regular one's share. A one-to-one packet is a regular one of one. */
export type Figures = {kind: Kind; count: string; amount: string};
export type ChatDraft = Figures & {greeting: string};

/** Without a configuration nothing is limited here, and the server decides. */
export type ChatTerms = {isGroup: boolean; currency: string; brand: string; config: RedPacketConfig | null};

const SEND_TYPES = {oneToOne: 1, group: 2};
/** This brand gives nobody less than one whole unit. */
const BRAND_OF_WHOLE_SHARES = 'dormek';

const isBelow = (text: string, limit: number | Absent) => !isAbsent(limit) && exact(text).lt(limit);
const isAbove = (text: string, limit: number | Absent) => !isAbsent(limit) && exact(text).gt(limit);

function amountMessage({kind, amount}: Figures, {isGroup, currency, config}: ChatTerms) {
  const [least, most] = isLucky(kind)
    ? [config?.MinAmount, config?.MaxAmount]
    : [config?.SingleMinAmount, config?.SingleMaxAmount];
  const limit = (figure?: number) => (isGroup ? '' : ' ') + MoneyFormat.formatMoneyUpload(figure ?? 0, currency);
  if (!amount) return '';
  if (isBelow(amount, least)) return t('page.RedBag_Amount_Limit_Min') + limit(least);
  return isAbove(amount, most) ? t('page.RedBag_Amount_Limit_Max') + limit(most) : '';
}

const countMessage = ({count}: Figures, {isGroup, config}: ChatTerms) =>
  isGroup && count && isBelow(count, config?.MinNumber)
    ? `${t('page.RedBag_Number_Limit_Min')}${config?.MinNumber}`
    : '';

function brandMessage({kind, count, amount}: Figures, {brand}: ChatTerms) {
  const isTooLittle = brand === BRAND_OF_WHOLE_SHARES && isLucky(kind) && count && exact(amount).lt(exact(count));
  return isTooLittle ? t('http.E255') : '';
}

export const isTooMany = ({count}: Figures, {isGroup, config}: ChatTerms) =>
  isGroup && isAbove(count, config?.MaxNumber);

/** What is wrong with the draft, or the empty text. The field that was edited last is judged first. */
export function messageOf(draft: Figures, terms: ChatTerms, edited: 'count' | 'amount'): string {
  const [first, second] = edited === 'count' ? [countMessage, amountMessage] : [amountMessage, countMessage];
  const message = first(draft, terms) || second(draft, terms) || brandMessage(draft, terms);
  if (message || !isTooMany(draft, terms)) return message;
  return fillText(t('page.RedBag_Number_Max'), {REG_BAG_NUMBER: terms.config?.MaxNumber ?? 1});
}

export const canSend = (draft: Figures, terms: ChatTerms) =>
  isPayable(draft.amount, terms.currency) && exact(draft.count).gt(0) && !messageOf(draft, terms, 'amount');

/** As it is shown and sent. */
export const totalText = (draft: Figures, currency: string) => MoneyFormat.formatMoneyUpload(totalOf(draft), currency);

type Authority = {pin: string; proof: CodeProof};

export function sendBody(
  draft: ChatDraft,
  {isGroup, currency}: Pick<ChatTerms, 'isGroup' | 'currency'>,
  chat: OpenChat,
  {pin, proof}: Authority,
) {
  return {
    Number: isGroup ? draft.count : 1,
    TotalAmount: totalText(draft, currency),
    RedPackType: draft.kind,
    RedPackSendType: isGroup ? SEND_TYPES.group : SEND_TYPES.oneToOne,
    ReceiveUserId: chat.chatCode,
    Name: draft.greeting,
    ReceiveChatGroupId: isGroup ? chat.groupId : 0,
    // Here alone Malay goes as "ms", and the PIN's name has a small w.
    Language: Translator.locale,
    SingleAmount: MoneyFormat.formatMoneyUpload(draft.amount, currency),
    ServicePassword: pin,
    CheckMode: proof.CheckMode,
    CheckCode: proof.CheckCode,
  };
}
