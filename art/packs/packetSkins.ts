/*
 * Draws red packet envelopes, closed and open, plain and with a wish in each language. `envelope`
 * is the common base: it clips its waves and whatever is printed on it to a rounded box. The
 * closed pictures add a flap or a cover to it, and the open one puts a card between the back and a
 * cut-out front. `envelope` and `flap` take their box as an argument, so dialogs of other sizes
 * can use them too.
 */
import type {LanguageCode} from '../../src/i18n/languageCodes';
import {BLACK, darker, DEEP_GOLD, GOLD, lighter, PACKET_RED, PALE_GOLD} from '../drawing/colours';
import {text} from '../drawing/lettering';
import {coin, medal, rays, sparkle} from '../drawing/motifs';
import {type Drawings, drawing, forEachRow} from '../drawing/picture';
import {circle, clipped, faded, gradient, line, path, rect, ring, type Shape, stroked} from '../drawing/shapes';

const CRIMSON = '#C9252D';
const CREAM = '#FFF8E6';
/**
 * The paths and centres below are written out for this width, such as 140 for the middle, so
 * changing it here alone would pull the drawing apart.
 */
const WIDTH = 280;

/**
 * The Record type makes the compiler ask for a row whenever a language is added. Each string in
 * `wish` is a line of its own.
 */
const COVER_WORDS: Record<LanguageCode, {wish: string[]; open: string}> = {
  en: {wish: ['Good', 'Fortune'], open: 'Open'},
  zh: {wish: ['恭喜发财', '大吉大利'], open: '开'},
  ms: {wish: ['Murah', 'Rezeki'], open: 'Buka'},
  th: {wish: ['เฮง เฮง', 'รวย รวย'], open: 'เปิด'},
  id: {wish: ['Banyak', 'Rezeki'], open: 'Buka'},
  vi: {wish: ['Phát Tài', 'Phát Lộc'], open: 'Mở'},
};

type Box = {x: number; y: number; width: number; height: number};

/** Two rows of waves along an envelope's lower edge. */
function waves({x, y, width, height}: Box, colour: string) {
  // The disc comes before its rings and hides what lies beneath it, so a lower row overlaps the
  // one above like scales.
  const wave = (left: number, top: number) =>
    circle(left, top, 20, darker(colour, 0.06)) +
    [19, 13, 7].map((radius) => ring(left, top, radius, lighter(colour, 0.05), 1)).join('');
  // Discs of radius 20 at steps of 40 just touch. A width of 260 gives 8 of them, one more than
  // needed to cover it, and the surplus is cut off by the envelope's clip.
  const row = (start: number, top: number) =>
    Array.from({length: Math.ceil(width / 40) + 1}, (_, step) => wave(start + step * 40, top)).join('');
  // The rows are 20 apart sideways, half a step, so that the lower discs fall between the upper
  // ones.
  return row(x + 10, y + height - 12) + row(x - 10, y + height + 2);
}

/** An envelope in `box`, with `shapes` printed on it. */
export function envelope(box: Box, colour: string, ...shapes: Shape[]) {
  const outline = rect(box.x, box.y, box.width, box.height, colour, 14);
  // The outline serves twice, first as the clip and then as the coloured ground.
  return clipped(outline, outline, waves(box, colour), ...shapes);
}

/** The closed flap, whose tip lies at the height `tip`. */
export function flap({x, y, width}: Box, tip: number, colour: string) {
  // A quadratic curve sinks to half the depth of its control point, here 34 of 68, hence the start
  // at `tip - 34`. For a tip at 142 it starts at 108 and is lowest at 142.
  const edge = (drop: number) => `M${x} ${tip - 34 + drop}q${width / 2} 68 ${width} 0`;
  // Closes the flap along the top of the box with square corners. Passing the flap to `envelope`
  // rounds them.
  const upwards = `V${y}H${x}z`;
  return (
    faded(0.12, path(edge(5) + upwards, BLACK)) +
    path(edge(0) + upwards, lighter(colour, 0.12)) +
    line(edge(0), GOLD, 2)
  );
}

const skinBox = (top: number, skinHeight: number) => ({
  x: 10,
  y: top,
  width: WIDTH - 20,
  height: skinHeight - top - 10,
});

function closedSkin() {
  const box = skinBox(10, 440);
  return drawing(WIDTH, 440, envelope(box, PACKET_RED, flap(box, 142, PACKET_RED)));
}

/** The flap stands open and a card for the sender and the amount sticks out. */
function openSkin(height: number, colour: string, ...print: Shape[]) {
  // The height must follow the spread to replace the one from `skinBox`. The bottom then lies 2
  // points above the picture's edge: for 510, 80 + 428 = 508.
  const box = {...skinBox(80, height), height: height - 82};
  // Sinks from 280 at the sides to 312 in the middle.
  const pocketEdge = 'M10 280q130 64 260 0';
  // The order makes the depth: open flap, back, card, then the front, which is clipped to below
  // the pocket's edge. The card ends at 334, lower than that edge, so the front hides its foot.
  return drawing(
    WIDTH,
    height,
    path('M10 100V90q0-8 8-13L128 14q12-7 24 0l110 63q8 5 8 13v10z', darker(colour, 0.2)),
    rect(10, 90, 260, 240, darker(colour, 0.2)),
    rect(20, 84, 240, 250, CREAM, 10),
    faded(0.5, stroked(GOLD, 1, rect(26, 90, 228, 240, 'none', 6))),
    clipped(path(`${pocketEdge}V${height}H10z`, colour), envelope(box, colour, ...print)),
    line('M11 280.5q129 63 258 0', GOLD, 2),
    coin(140, 56, 15),
    sparkle(106, 62, 6, PALE_GOLD),
    sparkle(174, 62, 6, PALE_GOLD),
  );
}

/**
 * Lines stand 1.3 times the size apart: at 42 points, from 216, the second is at 270.6.
 */
const wishLines = (wish: string[], top: number, size: number) =>
  wish.map((words, row) => text(words, 140, top + row * size * 1.3, size, gradient(PALE_GOLD, GOLD), 200)).join('');

/** The brand's logo goes over its top; the button to open it is part of the picture. */
function closedCover(wish: string[], open: string) {
  // The 475 is not the picture's height. It gives a box from 4 to 465, which leaves 4 points above
  // and below in a picture of 469.
  const box = skinBox(4, 475);
  const frame = faded(0.7, stroked(GOLD, 1, rect(18, 12, 244, 445, 'none', 9)));
  return drawing(
    WIDTH,
    469,
    envelope(box, CRIMSON, rays(140, 105, 420, 0.04), frame),
    wishLines(wish, 216, 42),
    sparkle(44, 170, 9, GOLD),
    sparkle(238, 316, 8, GOLD),
    coin(52, 352, 13),
    coin(232, 166, 10),
    circle(140, 378, 42, DEEP_GOLD),
    medal(140, 375, 42),
    text(open, 140, 375, 30, '#503816', 54),
  );
}

/**
 * The open pictures print the wish from 366 down, clear of the pocket's edge at 312.
 */
export const PACKET_SKINS: Drawings = {
  redbag_skin_status_close: closedSkin(),
  redbag_skin_status_open: openSkin(510, PACKET_RED),
  ...forEachRow(COVER_WORDS, (language, {wish, open}) => ({
    [`redbag_skin_status_close_01_${language}`]: closedCover(wish, open),
    [`redbag_skin_status_open_01_${language}`]: openSkin(506, CRIMSON, wishLines(wish, 366, 34)),
  })),
  redbag_skin_small_01: drawing(
    36,
    50,
    rect(0, 0, 36, 50, CRIMSON, 4),
    stroked(GOLD, 0.7, rect(3, 3, 30, 44, 'none', 2)),
    sparkle(18, 17, 7, PALE_GOLD),
    medal(18, 36, 6),
  ),
};
