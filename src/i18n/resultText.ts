import {fillText} from './fillText';
import {requestFailedText} from './translations';
import {findText, ownText, shownLanguage} from './translator';

/** Codes whose texts break off where the limit that was missed is to follow. */
const ENDING_IN_AMOUNT = ['E190', 'E192', 'E219'];
/** In place of the catalogue's texts. That of E290 names a period that the server's answer does not carry. */
const OWN_TEXTS = new Map<string, Parameters<typeof ownText>[0]>([
  ['E290', 'settlementLocked'],
  ['HttpTooLate', 'tooLate'],
]);

/**
 * What to tell the user about a result code or a reason of the client: always a whole sentence, at worst a neutral one
 * with the code. `detail` is the formatted limit for E190, E192 and E219, and the refused word for E264 and E270, as the
 * platform has sent it: digits come as a number.
 */
export function resultText(code: string, detail?: unknown): string {
  const language = shownLanguage();
  const own = OWN_TEXTS.get(code);
  if (own) return ownText(own);

  const added = typeof detail === 'string' || typeof detail === 'number' ? String(detail) : '';
  const text = findText(`http.${code}`);
  const endsInAmount = ENDING_IN_AMOUNT.includes(code);
  if (text === undefined || (endsInAmount && !added)) return requestFailedText(language, code || '?');
  return endsInAmount ? text + added : fillText(text, {'&XRS&': added});
}
