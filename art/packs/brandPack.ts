/*
 * Draws the pictures that carry a brand's look, and the currency signs. Looks come from a shared
 * table as a colour, a mark, an ink and a word, and each small function lays them out for one use.
 * The pack at the end walks the tables and turns each row's key into file names.
 */
import {
  AGENT_LOOK,
  BRAND_LOOKS,
  type BrandLook,
  DESIGNS,
  KIOSK_LOOK,
  markAndWord,
  markDisc,
  PLATFORM_LOOK,
} from '../brandLooks';
import {AMBER, BLUE, GREEN, INK, lighter, RED, TEAL, VIOLET, WHITE} from '../drawing/colours';
import {outlineOf, text, widthOf} from '../drawing/lettering';
import {disc, lit} from '../drawing/motifs';
import {atDensity, drawing, forEachRow, greyed, square, withEnding} from '../drawing/picture';
import {faded, moved, ownIcon, path, rect, ring} from '../drawing/shapes';

/**
 * Taken out so that it can be listed again under the stem `hvx`, which its file names use.
 */
const {halvex, ...otherDesigns} = DESIGNS;
/** By the names that the tags of records lead to. */
const TAGGED = {...otherDesigns, hvx: halvex, lindrel: PLATFORM_LOOK, qz: KIOSK_LOOK};
/** Their QR codes bear Halvex's mark. */
const WITHOUT_CODE_MARK = ['pelvar', 'yexa'];

const CURRENCIES = {
  MYR: {sign: 'RM', colour: BLUE},
  THB: {sign: '฿', colour: VIOLET},
  IDR: {sign: 'Rp', colour: RED},
  VND: {sign: '₫', colour: AMBER},
  USD: {sign: '$', colour: GREEN},
  USDT: {sign: 'UT', colour: TEAL},
};

const TITLE_HEIGHT = 30;
/**
 * The picture is as wide as its word needs: the word measured at 21 points, rounded up, plus 36. A
 * word 80.3 wide gives 117.
 */
const navigationTitle = (look: BrandLook) =>
  markAndWord(look, Math.ceil(widthOf(look.word, TITLE_HEIGHT * 0.7)) + 36, TITLE_HEIGHT);

const codeMark = ({colour, mark, ink}: BrandLook) =>
  square(48, rect(0, 0, 48, 48, WHITE, 12), rect(2, 2, 44, 44, lit(colour), 10), ownIcon(mark, 24, 24, 27, ink));

const logo = ({colour, mark, ink, word}: BrandLook) =>
  drawing(
    220,
    140,
    rect(70, 10, 80, 80, lit(colour), 22),
    ownIcon(mark, 110, 50, 46, ink),
    text(word, 110, 116, 28, INK),
  );

/**
 * Each currency is drawn once as an icon and once as a cell, and the grey pictures are made from
 * those same drawings, so they cannot drift apart.
 */
const currencyPictures = forEachRow(CURRENCIES, (code, {sign, colour}) => {
  const icon = disc(colour, faded(0.4, ring(24, 24, 20, WHITE, 1.2)), text(sign, 24, 24, 26, WHITE, 27));
  // The icon's shapes are reused at half size. Their centre at 24, 24 lands on 24, 18, halfway
  // down the cell.
  const cell = drawing(
    138,
    36,
    rect(0, 0, 138, 36, lighter(colour, 0.9), 4),
    moved(12, 6, 0.5, ...icon.shapes),
    path(outlineOf(code, 45, 18, 15), INK),
  );
  return {
    [`brand_currency/icon/I_${code}`]: icon,
    [`brand_currency/icon/I_${code}_GRAY`]: greyed(icon),
    [`brand_currency/cell/C_${code}`]: cell,
    [`brand_currency/cell/C_${code}_GRAY`]: greyed(cell),
  };
});

/**
 * An empty object adds no picture, so the brands in `WITHOUT_CODE_MARK` get no code file. The
 * platform and the kiosk have none either, while the agent has a code mark but no icon or title
 * here.
 */
export const BRAND_PACK = withEnding('@2x.png', {
  ...forEachRow(TAGGED, (stem, look) => ({
    [`brand_icon/b_${stem}`]: markDisc(look),
    [`brand_nav/nav_${stem}`]: navigationTitle(look),
  })),
  ...forEachRow({...otherDesigns, hvx: halvex, agent: AGENT_LOOK}, (stem, look) =>
    WITHOUT_CODE_MARK.includes(stem) ? {} : {[`brand_icon/b_code_${stem}`]: codeMark(look)},
  ),
  ...forEachRow(BRAND_LOOKS, (key, look) => ({
    [`brand_logo/vq_logo_${key}`]: atDensity(3, logo(look)),
    [`brand_logo/vq_logo_${key}_little`]: atDensity(3, markAndWord(look, 220, 32)),
  })),
  ...currencyPictures,
});
