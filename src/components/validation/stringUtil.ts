type Name = string | null | undefined;

const LAST_NARROW_UNIT = 0x7ff;

/** All but ASCII letters and digits, the range that holds Vietnamese and Thai, and Chinese characters. */
const IGNORED_IN_NAMES = /[^A-Za-z0-9\u0102-\u1EF1\u4E00-\u9FA5]/g;

const weightOf = (character: string) => (character.charCodeAt(0) > LAST_NARROW_UNIT ? 2 : 1) * character.length;
const lettersOf = (name: string) => name.replace(IGNORED_IN_NAMES, '').toUpperCase();

export const StringUtil = {
  /** The longest beginning that fits the width, and its weight. Thai and Chinese weigh 2, an emoji 4 and is never split. */
  getStrCodeLen: (whole: Name, width = 0) => {
    let text = '';
    let codeLen = 0;
    for (const character of Array.from(whole ?? '')) {
      if (codeLen + weightOf(character) > width) break;
      text += character;
      codeLen += weightOf(character);
    }
    return {text, codeLen};
  },

  /** Whether two real names are the same but for spacing, punctuation and case. */
  realNamePare: (name: Name, other: Name): boolean => {
    if (!name?.trim() || !other) return false;
    const letters = lettersOf(name);
    // Nothing is left of a name in another script, and that must not make all such names equal.
    return letters ? letters === lettersOf(other) : name.trim().toUpperCase() === other.trim().toUpperCase();
  },
};

/** The `SendId` of a request for a one-time code. It only tells one message from the next, and is no secret. */
export function getLetterRadom4(): string {
  let letters = '';
  while (letters.length < 4) {
    // From "A" to "z", with six signs between the two alphabets.
    const drawn = String.fromCharCode(Math.round(Math.random() * 57 + 65));
    if (/[A-Za-z]/.test(drawn)) letters += drawn;
  }
  return letters;
}
