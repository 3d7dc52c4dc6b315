import {asInteger, asRecord, asText} from '@/core/chat/looseValues';
import type {Sparse} from '@/core/store/userRecord';
import {PushType} from '../pushTypes';

export const MessageType = {
  friendRequest: 1,
  transaction: 2,
  order: 3,
  platformNotice: 4,
  friendReply: 5,
  groupApplication: 8,
  realNameResult: 10,
  serviceReply: 11,
} as const;

/** A row as the server sends it. `ExtendedData` is a JSON text. */
export type SystemMessage = Sparse<{MessageType: number; MessageDate: string; ExtendedData: string}>;

// prettier-ignore
type Field =
  | 'PushType' | 'Time' | 'Status' | 'info'
  | 'FullName' | 'AvatarImg' | 'AvatarId' | 'GroupName' | 'RealName'
  | 'BillType' | 'TransactionType' | 'TransactionMethod' | 'TransactionAmout' | 'TransactionFlowNumber'
  | 'Currency' | 'OperationType'
  | 'Title' | 'Content' | 'Summary' | 'MsgId' | 'LoginTime' | 'DeviceModel'
  | 'BalanceType' | 'Amount' | 'Reward' | 'RewardDateTime';

/** Which fields a message has depends on its type. Any of them may come as a text or as a number. */
export type ExtendedData = Partial<Record<Field, string | number>>;

export type ParsedMessage = {type: number | undefined; date: string; extras: ExtendedData};

const isPlain = (field: [string, unknown]): field is [string, string | number] => asText(field[1]) !== undefined;

/** Never throws, and keeps only what can be drawn: one malformed row must not take the list down. */
export function parseMessage(message: unknown): ParsedMessage {
  const row = asRecord(message) ?? {};
  return {
    type: asInteger(row.MessageType),
    date: asText(row.MessageDate) ?? '',
    extras: Object.fromEntries(Object.entries(asRecord(row.ExtendedData) ?? {}).filter(isPlain)),
  };
}

export type MessageKind = keyof typeof MessageType | 'frequentLogins' | 'reward';

const KINDS = new Map<number | undefined, MessageKind>([
  [MessageType.friendRequest, 'friendRequest'],
  [MessageType.transaction, 'transaction'],
  [MessageType.order, 'order'],
  [MessageType.platformNotice, 'platformNotice'],
  [MessageType.friendReply, 'friendReply'],
  [MessageType.groupApplication, 'groupApplication'],
  [MessageType.realNameResult, 'realNameResult'],
  [MessageType.serviceReply, 'serviceReply'],
]);

const NOTICE_KINDS = new Map<number | undefined, MessageKind>([
  [PushType.frequentLogins, 'frequentLogins'],
  [PushType.reward, 'reward'],
]);

/** The key of every table about messages: the type, with two platform notices set apart. Nothing for an unknown type. */
export function kindOf(type: number | undefined, pushType?: string | number): MessageKind | undefined {
  return (type === MessageType.platformNotice && NOTICE_KINDS.get(asInteger(pushType))) || KINDS.get(type);
}

export const textOf = (field: string | number | undefined) => String(field ?? '');
