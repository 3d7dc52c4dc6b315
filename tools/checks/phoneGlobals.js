// Hermes 0.12, the newest that comes as a program of its own, is older than the one on phones, which has all of these.
for (const {prototype} of [Array, String])
  Object.defineProperty(prototype, 'at', {
    value(index) {
      return this[index < 0 ? this.length + index : index];
    },
  });

const bytesOf = (binary) => new Uint8Array(binary.length).map((_, i) => binary.charCodeAt(i));

const DIGITS = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/';

/** Deals the bits of these numbers out anew, `to` a number in place of `from`. The last is filled up with noughts. */
function regroup(numbers, from, to) {
  const groups = [];
  let [held, count] = [0, 0];
  for (const number of numbers) {
    held = (held << from) | number;
    for (count += from; count >= to; count -= to) groups.push((held >> (count - to)) & ((1 << to) - 1));
  }
  return {groups, rest: count ? [(held << (to - count)) & ((1 << to) - 1)] : []};
}

Object.assign(globalThis, {
  TextDecoder: class {
    decode = (bytes) => decodeURIComponent(escape(String.fromCharCode(...bytes)));
  },
  TextEncoder: class {
    encode = (text) => bytesOf(unescape(encodeURIComponent(text)));
  },
  btoa(binary) {
    const {groups, rest} = regroup(bytesOf(binary), 8, 6);
    const digits = groups.concat(rest).map((group) => DIGITS[group]);
    return digits.join('').padEnd(Math.ceil(digits.length / 4) * 4, '=');
  },
  atob(text) {
    const numbers = Array.from(text.replace(/=+$/, ''), (digit) => DIGITS.indexOf(digit));
    if (numbers.includes(-1)) throw new Error('Not Base64');
    return regroup(numbers, 6, 8)
      .groups.map((byte) => String.fromCharCode(byte))
      .join('');
  },
});
