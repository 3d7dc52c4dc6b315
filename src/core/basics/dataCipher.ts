import {cbc, ecb} from '@noble/ciphers/aes.js';
import {md5 as md5Bytes} from '@noble/hashes/legacy.js';
import {bytesToHex, hexToBytes, utf8ToBytes} from '@noble/hashes/utils.js';
import {settings} from '@/platform/appRecord';

/** A call takes only so many arguments. */
const CHARACTERS_AT_ONCE = 8192;

export function toBase64(bytes: Uint8Array): string {
  let binary = '';
  for (let start = 0; start < bytes.length; start += CHARACTERS_AT_ONCE) {
    binary += String.fromCharCode(...bytes.subarray(start, start + CHARACTERS_AT_ONCE));
  }
  return btoa(binary);
}

export function fromBase64(text: string): Uint8Array {
  const binary = atob(text);
  const bytes = new Uint8Array(binary.length);
  for (let i = 0; i < binary.length; i++) bytes[i] = binary.charCodeAt(i);
  return bytes;
}

const sharedCipher = () => cbc(utf8ToBytes(settings.cipherKey), utf8ToBytes(settings.cipherIv));

export const DataCipher = {
  /** AES-CBC under the key that the app shares with the server, as Base64. No text gives null. */
  async encryptData(text: string | null | undefined): Promise<string | null> {
    return text ? toBase64(sharedCipher().encrypt(utf8ToBytes(text))) : null;
  },

  /** No text gives null. Rejects what does not decrypt to UTF-8 text. */
  async decryptData(cipherText: string | null | undefined): Promise<string | null> {
    if (!cipherText) return null;
    return new TextDecoder('utf-8', {fatal: true}).decode(sharedCipher().decrypt(fromBase64(cipherText)));
  },

  /** The record's JSON under AES-ECB, as Base64: the form that the customer-service pages read. */
  async encryptService(hexKey: string, record: object): Promise<string> {
    return toBase64(ecb(hexToBytes(hexKey)).encrypt(utf8ToBytes(JSON.stringify(record))));
  },
};

/** In lower-case hexadecimal. */
export const md5 = (text: string): string => bytesToHex(md5Bytes(utf8ToBytes(text)));
