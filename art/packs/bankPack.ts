import {BLUE, darker, GREEN, ORANGE, PINK, RED, SKY, SLATE, TEAL, VIOLET, WHITE} from '../drawing/colours';
import {text} from '../drawing/lettering';
import {lit} from '../drawing/motifs';
import {type Drawings, forEachRow, square} from '../drawing/picture';
import {rect, symbol} from '../drawing/shapes';

const BANKS = [
  'RHB HL PBE MAYBANK AFFIN AM SCB KTB UOB KBANK BKOK AYUDHYA CIMB GSB TMB',
  'TTB ALLIANCE HSBC ISLAM OCBC SC AGRO BSN BPR KPB TISCO ANZ IBT IOB',
].flatMap((names) => names.split(' '));

/** Handed out in turn: these are name plates, and copy neither the logo nor the colour of a real bank. */
const COLOURS = [TEAL, VIOLET, GREEN, SKY, PINK, BLUE, ORANGE, RED, SLATE];

const SYMBOLS: Record<string, string> = {
  ...Object.fromEntries(BANKS.map((name) => [name, 'bank-fill'])),
  TNG: 'wallet-fill',
  USDT: 'coins-fill',
  QRPAY: 'qr-code-fill',
};

// A logo is shown both as a square tile and cut to a circle.
function plate(name: string, sign: string) {
  const colour = COLOURS[Object.keys(SYMBOLS).indexOf(name) % COLOURS.length] ?? SLATE;
  return square(
    74,
    rect(0, 0, 74, 74, lit(darker(colour, 0.1))),
    symbol(sign, 37, 24, 23, WHITE),
    text(name, 37, 47, 17, WHITE, 56),
  );
}

export const BANK_PACK: Drawings = {
  ...forEachRow(SYMBOLS, (name, sign) => ({[`${name}.png`]: plate(name, sign)})),
  'EPT.png': square(74, rect(0, 0, 74, 74, WHITE)),
};
