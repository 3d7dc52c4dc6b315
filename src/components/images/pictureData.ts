import {toBase64} from '@/core/basics/dataCipher';
import {mediaAddress} from '@/core/chat/chatMedia';
import {isWebAddress} from '@/core/network/addresses';
import {files} from '@/platform/storage/files';

const BASE64_MARK = ';base64,';

/** A picture is named by a web address, a data address, a file's address, a whole path or a path of `files`. */
export const pictureAddress = (source: string) => (source.startsWith('/') ? `file://${source}` : mediaAddress(source));

/** The Base64 text that a data address holds. */
export function heldData(source: string): string | undefined {
  const mark = source.startsWith('data:image/') ? source.indexOf(BASE64_MARK) : -1;
  return mark < 0 ? undefined : source.slice(mark + BASE64_MARK.length);
}

/** Downloads or reads a picture, as Base64. Rejects when that fails. */
export async function readPicture(source: string): Promise<string> {
  const held = heldData(source);
  if (held) return held;
  const address = pictureAddress(source);
  if (address === files.url(source)) return files.readBase64(source);
  const response = await fetch(address, {credentials: 'omit'});
  if (isWebAddress(source) && !response.ok) throw new Error(`Download failed with status ${response.status}`);
  return toBase64(new Uint8Array(await response.arrayBuffer()));
}
