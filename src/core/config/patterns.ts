/** The global patterns are for `replace` only: `test` on them remembers a position and fails every other time. */
export const INPUT_PATTERNS = {
  number: /^[0-9]*$/,
  /** The characters that may be typed into an e-mail address. */
  email: /^[\w@+.'-]+$/,
  uid: /^[a-zA-Z0-9_-]*$/,
  uid1: /^[a-zA-Z0-9]*$/,
  /** A character that no password may hold. */
  password1: /[^a-zA-Z0-9+\-*/.~!@#$%^&()_{}[\]|\\;:'"<,>?]/g,
  emailCheck: /^\w+([-+.']\w+)*@\w+([-.]\w+)*\.\w+([-.]\w+)*$/,
  /** Letters and digits, neither all digits nor all letters. */
  uidCheck1: /^(?![0-9]+$)(?![a-zA-Z]+$)[0-9A-Za-z]*$/,
  uidCheck2: /^[A-Za-z][0-9A-Za-z]*$/,
  uidCheck3: /\d{3}$/,
  space: /\s+/g,
  spaceTrim: /^\s+/g,
  /** @unused What a decimal amount does not hold. Amount fields read more than that out of a text. */
  moneyCheck: /[^\d.]/g,
  moneyIntCheck: /[^\d]/g,
  /** At least one digit and one letter. */
  passwordCheck: /^(?=.*[0-9])(?=.*[a-zA-Z])(.{0,})$/,
} as const;
