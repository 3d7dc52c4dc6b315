import {DateUtil} from '@/core/basics/dateUtil';
import {findAccount} from '@/core/database/account';
import type {LocalDb} from '@/core/database/localDb';
import {chatList, message, type NewMessage} from '@/core/database/schema';
import type {Column, Table} from '@/core/database/table';
import {platformNow} from '@/core/network/platformClock';
import {ChatTypes, FILE_KINDS, readExtras, readSender, type ChatMessage} from './chatMessage';
import {newChatRow, readTime, type ChatRow, type OpenChat} from './chatRow';
import {asInteger, asText} from './looseValues';

const DAY_MS = 86_400_000;

export type MessageToStore = ChatMessage & {userCode?: string; isDelayed?: boolean};

function fitValue({kind, rule}: Column, value: unknown) {
  const isRequired = rule === 'required';
  if (kind === 'text') return asText(value) ?? (isRequired ? '' : null);
  if (kind === 'date') return readTime(value) ?? (isRequired ? platformNow() : null);
  return asInteger(value) ?? (isRequired ? 0 : null);
}

/** Gives each field the kind of its column. One odd value from another phone would otherwise fail a whole burst. */
export function fitted<Fields extends object>({columns}: Table, fields: Fields): Fields {
  const fits: Record<string, unknown> = {};
  for (const [name, value] of Object.entries(fields)) {
    const column = columns[name];
    if (column && value !== undefined) fits[name] = fitValue(column, value);
  }
  return {...fields, ...fits};
}

const asJson = (value: unknown) => (typeof value === 'object' && value ? JSON.stringify(value) : asText(value));

export function toStoredMessage(rowId: string, given: MessageToStore): NewMessage {
  const {id, msgType, mediaPath, userCode, data, text, duration} = given;
  return fitted(message, {
    ...{id, msgType, mediaPath, userCode, data, text, duration},
    chat: rowId,
    fromUser: asJson(given.fromUser) ?? '',
    extras: asJson(given.extras),
    status: given.status ?? 'send_success',
    timeStamp: readTime(given.timeStamp) ?? platformNow(),
    expireTime: readTime(given.expireTime),
  });
}

/** Says whether the user has such a row. */
export function updateRow(db: LocalDb, userCode: string, id: string, fields: Partial<ChatRow>) {
  return (
    db.update(chatList, {account: userCode, id}, {...fitted(chatList, fields), id: undefined, account: undefined}) > 0
  );
}

/** Adds a row for a user who has an account. A row that is there already takes only `changes`. */
export function putRow(db: LocalDb, userCode: string, chat: OpenChat, changes: Partial<ChatRow>) {
  if (updateRow(db, userCode, chat.id, changes)) return;
  // Row ids have no separator, so another user of this phone may have the same one.
  if (!findAccount(db, userCode) || db.count(chatList, {id: chat.id})) return;
  db.insert(chatList, {...fitted(chatList, newChatRow(chat)), account: userCode});
}

/** Says whether the message was new. */
export function addMessage(db: LocalDb, stored: NewMessage) {
  if (db.count(message, {id: stored.id})) return false;
  db.insert(message, stored);
  return true;
}

/**
 * Takes a row's messages away, and gives the files that they had. Their ids stay: rooms send their history again, and
 * what the user deleted must not come back.
 */
export function eraseMessages(db: LocalDb, chat: string) {
  const media = FILE_KINDS.flatMap((msgType) =>
    db.all(message, {chat, msgType}).flatMap(({mediaPath}) => mediaPath ?? []),
  );
  const erased = {chat: null, fromUser: '', userCode: null, text: null, data: null, mediaPath: null, extras: null};
  db.update(message, {chat}, erased);
  return media;
}

export function countUnopenedRedPackets(db: LocalDb, userCode: string, chat: string) {
  const now = Date.now();
  // The expiry is compared in shifted form, and no time zone shifts it by a whole day.
  const recent = {above: {expireTime: new Date(now - DAY_MS)}, sort: 'expireTime'} as const;
  return db.all(message, {chat, msgType: ChatTypes.message.redenvelope}, recent).filter((packet) => {
    const extras = readExtras(packet.extras);
    const isOwn = (packet.userCode ?? readSender(packet.fromUser)?.userCode) === userCode;
    return extras && !extras.status && !isOwn && DateUtil.getUTCTime(packet.expireTime).getTime() > now;
  }).length;
}
