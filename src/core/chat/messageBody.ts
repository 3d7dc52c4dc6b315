import {DataCipher} from '@/core/basics/dataCipher';
import {LONGEST_TEXT, type ChatMessage} from './chatMessage';
import {asRecord, asText} from './looseValues';

/** Only these are looked at here; whoever uses another field of a received message reads it with care. */
function isMessage(record: object | undefined): record is ChatMessage {
  if (!record || !('id' in record && 'msgType' in record)) return false;
  return typeof record.id === 'string' && typeof record.msgType === 'string';
}

/** The message in a frame's body: group notices travel as plain JSON, all others encrypted. Nothing for anything else. */
export async function readMessageBody(body: string): Promise<ChatMessage | undefined> {
  const record = asRecord(body) ?? asRecord(await DataCipher.decryptData(body).catch(() => undefined));
  return isMessage(record) ? {...record, text: asText(record.text)?.slice(0, LONGEST_TEXT)} : undefined;
}
