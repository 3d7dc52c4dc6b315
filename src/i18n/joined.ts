import {shownLanguage} from './translator';

const WITHOUT_BLANK = ['en', 'zh'];
const UNBROKEN_BLANK = '\u00a0';

/**
 * A word with the figure or name next to it, as in "Claim3/10" or "8pcs". The English lines are fixed without a blank
 * and Chinese writes none; in the other languages the two would read as one word. A word that never stands alone holds
 * its blank itself: see Common_Channel.
 */
export const joined = (first: string | number, second: string | number) =>
  `${first}${WITHOUT_BLANK.includes(shownLanguage()) ? '' : UNBROKEN_BLANK}${second}`;
