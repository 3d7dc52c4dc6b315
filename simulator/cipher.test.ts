import {decrypt, encrypt} from './cipher';

// The expected values were worked out with `openssl enc`.
test.each([
  ['{"Amount":"12.50"}', 'KZV+aEXaxBcO6U9hy9dZl49Qi9ExO1/yjIWANDtQ/9A='],
  ['0123456789abcdef', 'jGl1n0FYW16xmWbbVAkLfupdTZBSaUt7U9iAmps6coo='],
  ['红包 สวัสดี 🧧', '6YqHZCPtnfaPdsMQP8Crx29ufzDboAvC++qqh3gQdow='],
])('%s travels as on the platform', (text, cipherText) => {
  expect([encrypt(text), decrypt(cipherText)]).toEqual([cipherText, text]);
});
