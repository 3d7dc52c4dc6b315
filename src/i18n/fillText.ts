const escapeForPattern = (token: string) => token.replace(/[\\^$.*+?()[\]{}|]/g, '\\$&');

/**
 * Puts each value in the place of the first occurrence of its token, spelt as in the text:
 * `fillText(text, {MEMBER_NAME: name, $VALUE$: 5, '&XRS&': word})`.
 * It takes one pass and inserts literally, because a nickname may look like a token or hold "$&".
 */
export function fillText(text: string, values: Readonly<Record<string, string | number>>): string {
  const unused = new Map(Object.entries(values));
  if (unused.size === 0) return text;
  // The longer first: MUC_NUM is the beginning of MUC_NUMBER.
  const tokens = Object.keys(values).sort((a, b) => b.length - a.length);
  return text.replace(new RegExp(tokens.map(escapeForPattern).join('|'), 'g'), (token) => {
    const value = unused.get(token) ?? token;
    unused.delete(token);
    return String(value);
  });
}
