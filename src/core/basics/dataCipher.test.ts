/*
 * Checks the encryption against fixed results made by other tools. A round trip alone would still
 * pass if key, mode or padding changed in both directions at once, while the server could no
 * longer read the result.
 */
import {DataCipher, md5} from './dataCipher';

// The expected values were worked out with `openssl enc` and `md5sum`.

test.each([
  ['{"Amount":"12.50"}', 'KZV+aEXaxBcO6U9hy9dZl49Qi9ExO1/yjIWANDtQ/9A='],
  ['0123456789abcdef', 'jGl1n0FYW16xmWbbVAkLfupdTZBSaUt7U9iAmps6coo='],
  ['红包 สวัสดี 🧧', '6YqHZCPtnfaPdsMQP8Crx29ufzDboAvC++qqh3gQdow='],
])('%s travels as the server expects it', async (text, cipherText) => {
  expect(await DataCipher.encryptData(text)).toBe(cipherText);
  expect(await DataCipher.decryptData(cipherText)).toBe(text);
});

// "é" takes two bytes, so the text has 50,000 × 12 = 600,000 bytes. That is far more than the 8192
// that `toBase64` handles at a time, so the joins between the pieces are tested too.
test('a text as long as a picture passes whole', async () => {
  const text = 'é0123456789'.repeat(50_000);
  const cipherText = await DataCipher.encryptData(text);
  // A digest stands for the expected cipher text, which would be too long to write out.
  expect(md5(cipherText ?? '')).toBe('c970ba54dfcece751c9b77ab8f0b2f28');
  expect(await DataCipher.decryptData(cipherText)).toBe(text);
});

test.each(['', null, undefined])('%p gives null both ways', async (nothing) => {
  expect([await DataCipher.encryptData(nothing), await DataCipher.decryptData(nothing)]).toEqual([null, null]);
});

// Each row gets one stage further than the row before: it fails at the Base64, the block length,
// the padding, and at last the strict UTF-8 decoder.
test.each([
  ['no Base64', '{"plain":true}'],
  ['half a block', 'AAAAAAAAAAA='],
  ['wrong padding', 'AAAAAAAAAAAAAAAAAAAAAA=='],
  ['bytes that are no UTF-8', 'kAJh/bl5ALscbB9q0D8nfQ=='],
])('%s is refused', (_, cipherText) => expect(DataCipher.decryptData(cipherText)).rejects.toThrow());

// The 32 hexadecimal digits make a 16-byte key. It is passed in, so this result does not depend on
// the shared key in the settings.
test('the record for customer service is encrypted with the given hexadecimal key', async () => {
  expect(await DataCipher.encryptService('000102030405060708090a0b0c0d0e0f', {SID: '7001', LanguageCode: 'en'})).toBe(
    'OexjaHWr8SQe4Q9gepZyF3BKkz4K0CvxFvKDmcyOOcwRmqyin+C8P68LnUHJ3wpX',
  );
});

test('MD5 is taken of the UTF-8 bytes', () => {
  expect(md5('红包 1')).toBe('489086031b364b44fd7aba73828a69da');
});
