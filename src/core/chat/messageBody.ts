import {DataCipher} from '@/core/basics/dataCipher';
import {LONGEST_TEXT, type ChatMessage} from './chatMessage';
import {asText, parseRecord} from './looseValues';

/** Only these are looked at here; whoever uses another field of a received message reads it with care. */
function isMessage(record: object | undefined): record is ChatMessage {
  if (!record || !('id' in record && 'msgType' in record)) return false;
  return typeof record.id === 'string' && typeof record.msgType === 'string';
}

const FILES = ['data', 'mediaPath'];
/** Fields that travel as JSON texts, which can't be cut. */
const RECORDS = ['fromUser', 'extras'];

/** Any text may end up in a bubble, a title or a preview, so none is longer than the app lets anybody write. */
function fit(name: string, value: unknown): unknown {
  if (typeof value !== 'string' || value.length <= LONGEST_TEXT || FILES.includes(name)) return value;
  return (RECORDS.includes(name) && parseRecord(value, fit)) || value.slice(0, LONGEST_TEXT);
}

/** A record that another phone has written. */
export const parsePeersRecord = (text: string | null) => parseRecord(text, fit);

/** The message in a frame's body: group notices travel as plain JSON, all others encrypted. Nothing for anything else. */
export async function readMessageBody(body: string): Promise<ChatMessage | undefined> {
  const record = parsePeersRecord(body) ?? parsePeersRecord(await DataCipher.decryptData(body).catch(() => null));
  return isMessage(record) ? {...record, text: asText(record.text)} : undefined;
}
