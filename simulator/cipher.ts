import {createCipheriv, createDecipheriv} from 'node:crypto';

// Written apart from the app's cipher, so that each checks the other.
const ALGORITHM = 'aes-256-cbc';
const KEY = 'simulator-key-0123456789abcdefgh';
const IV = 'simulator-iv-012';

export function encrypt(text: string): string {
  const cipher = createCipheriv(ALGORITHM, KEY, IV);
  return Buffer.concat([cipher.update(text, 'utf8'), cipher.final()]).toString('base64');
}

export function decrypt(cipherText: string): string {
  const decipher = createDecipheriv(ALGORITHM, KEY, IV);
  return Buffer.concat([decipher.update(cipherText, 'base64'), decipher.final()]).toString('utf8');
}
