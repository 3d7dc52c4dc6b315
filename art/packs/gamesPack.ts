/*
 * Draws the pictures of the games pages: a family of pictures for each platform, the record icons,
 * and a few badges. A platform is just a colour and a symbol, from which `tile`, `icon`, `title`
 * and `banner` make their layouts. Grey versions are derived from the finished drawings, so a
 * change to a layout reaches both.
 */
import {MAINTENANCE} from '../builtIn/illustrations';
import {
  AMBER,
  BLUE,
  darker,
  GOLD,
  GREEN,
  GREY,
  INK,
  ORANGE,
  PALE_GOLD,
  PINK,
  RED,
  SKY,
  SLATE,
  TEAL,
  VIOLET,
  WHITE,
} from '../drawing/colours';
import {outlineOf, text, widthOf} from '../drawing/lettering';
import {lit, sparkle, symbolDisc} from '../drawing/motifs';
import {atDensity, type Drawings, drawing, forEachRow, greyed, square, withEnding} from '../drawing/picture';
import {circle, faded, gradient, moved, path, rect, symbol} from '../drawing/shapes';

/**
 * `sign` is a symbol's name without its weight. The functions below add "-fill", so the symbol
 * must exist in that weight.
 */
type Platform = {colour: string; sign: string};

/**
 * The key is both part of the file names and the text lettered on the tile. `satisfies` checks the
 * rows but keeps the exact keys, which lets the pack refer to `PLATFORMS.PTL`.
 */
const PLATFORMS = {
  '9K': {colour: ORANGE, sign: 'coins'},
  ACE: {colour: BLUE, sign: 'spade'},
  AG: {colour: RED, sign: 'diamond'},
  BG: {colour: TEAL, sign: 'poker-chip'},
  EKO: {colour: GREEN, sign: 'number-circle-eight'},
  ESP: {colour: VIOLET, sign: 'game-controller'},
  GD: {colour: AMBER, sign: 'dice-five'},
  HRB: {colour: PINK, sign: 'cherries'},
  IBC: {colour: SKY, sign: 'soccer-ball'},
  IGK: {colour: ORANGE, sign: 'basketball'},
  LUCKY: {colour: GREEN, sign: 'clover'},
  MEGA: {colour: VIOLET, sign: 'crown'},
  PG: {colour: PINK, sign: 'diamonds-four'},
  POK: {colour: SLATE, sign: 'club'},
  PTH: {colour: BLUE, sign: 'star'},
  PTL: {colour: RED, sign: 'heart'},
  PTS: {colour: VIOLET, sign: 'number-square-seven'},
  SBO: {colour: TEAL, sign: 'trophy'},
  SPADE: {colour: SKY, sign: 'fish'},
  SPX: {colour: RED, sign: 'rocket-launch'},
} satisfies Record<string, Platform>;

/**
 * Sizes are shares of the tile, so one layout serves different shapes. The name's band is drawn
 * after the circles because the larger one reaches into it: on a 117 by 100 tile it ends at 95,
 * and the band starts at 77.
 */
function tile(name: string, {colour, sign}: Platform, width: number, height: number) {
  // The sign sits above the middle to leave room for the band. A tile of 117 by 100 gives 58.5, 41
  // and 50.
  const [x, y, size] = [width / 2, height * 0.41, Math.min(width, height) * 0.5];
  return drawing(
    width,
    height,
    rect(0, 0, width, height, colour),
    faded(0.1, circle(x, y, size * 0.72, WHITE)),
    faded(0.09, circle(x, y, size * 1.08, WHITE)),
    symbol(`${sign}-fill`, x, y + size * 0.05, size, darker(colour, 0.28)),
    symbol(`${sign}-fill`, x, y, size, WHITE),
    sparkle(x + size * 0.72, y - size * 0.45, size * 0.13, PALE_GOLD),
    sparkle(x - size * 0.74, y + size * 0.3, size * 0.09, PALE_GOLD),
    rect(0, height * 0.77, width, height * 0.23, darker(colour, 0.3)),
    text(name, x, height * 0.885, height * 0.14, WHITE, width * 0.52),
  );
}

const icon = ({colour, sign}: Platform) => symbolDisc(colour, `${sign}-fill`, 29);

function title(name: string, platform: Platform) {
  // Centres icon and name as one block, where 33 is the icon's 26 plus a gap of 7. A name 40 wide
  // gives 26: the icon runs from 26 to 52 and the name from 59 to 99, with 26 left over. A name
  // wider than 92 would push the icon past the left edge.
  const left = (125 - 33 - widthOf(name, 19)) / 2;
  return drawing(
    125,
    30,
    moved(left, 2, 26 / 48, ...icon(platform).shapes),
    path(outlineOf(name, left + 33, 15, 19), INK),
  );
}

const banner = (name: string, {colour, sign}: Platform) =>
  drawing(
    335,
    180,
    rect(0, 0, 335, 180, darker(colour, 0.12), 14),
    faded(0.12, circle(92, 90, 70, WHITE)),
    symbol(`${sign}-fill`, 92, 90, 88, WHITE),
    text(name, 246, 90, 32, WHITE, 140),
    sparkle(300, 36, 11, PALE_GOLD),
    sparkle(190, 146, 7, PALE_GOLD),
  );

/**
 * The three tiles differ in size alone. Each is kept in a constant because it is used twice, plain
 * and grey.
 */
const platformPictures = forEachRow<Platform>(PLATFORMS, (code, platform) => {
  const lobby = tile(code, platform, 117, 100);
  const favourite = tile(code, platform, 117, 128);
  const recent = tile(code, platform, 86, 86);
  return {
    [`game_normal/N_${code}`]: lobby,
    [`game_gray/G_${code}`]: greyed(lobby),
    [`favour_normal/FN_${code}`]: favourite,
    [`favour_gray/FG_${code}`]: greyed(favourite),
    [`recent_normal/RN_${code}`]: recent,
    [`recent_gray/RG_${code}`]: greyed(recent),
    [`game_icon/I_${code}`]: icon(platform),
    [`game_nav/N_${code}`]: title(code, platform),
  };
});

/**
 * The names hold a subfolder but no ending, which is added where the pack takes them in.
 */
const RECORDS: Drawings = {
  'record/jilu_ru': symbolDisc(SKY, 'sign-in-bold'),
  'record/jilu_chu': symbolDisc(TEAL, 'sign-out-bold'),
  'record/jilu_tiao': symbolDisc(VIOLET, 'sliders-horizontal-bold'),
  'record/jilu_ying': symbolDisc(AMBER, 'trophy-fill'),
  'record/jilu_shu': symbolDisc(SLATE, 'poker-chip-fill'),
  'record/jilu_fei': symbolDisc(GREY, 'prohibit-bold'),
  'record/jilu_ying_logo': drawing(21, 18, symbol('crown-fill', 10.5, 9, 21, gradient(GOLD, ORANGE))),
  'record/jilu_shuiyin': drawing(
    135,
    67,
    faded(0.14, symbol('game-controller-fill', 40, 33, 72, GREY), symbol('dice-five-fill', 102, 40, 38, GREY)),
  ),
};

/**
 * The path fills the half below the diagonal from bottom left to top right, with a rounded lower
 * right corner, so the flame sits off centre at 19, 19.
 */
const hot = square(28, path('M28 0v18a10 10 0 0 1-10 10H0z', lit(RED)), symbol('fire-fill', 19, 19, 12, WHITE));
const point = square(16, circle(8, 8, 8, lit(AMBER)), sparkle(8, 8, 5, WHITE));

/**
 * The shorthand `point` makes the constant's own name the file name, so renaming the constant
 * would rename the picture. The last three stay outside `withEnding` because they carry their full
 * names and a density of their own.
 */
export const GAMES_PACK: Drawings = {
  ...withEnding('@2x.png', {
    ...platformPictures,
    ...RECORDS,
    'game_pt/B_PTH': drawing(180, 50.5, text('PT Games', 90, 25, 34, WHITE)),
    'game_pt/B_PTL': banner('PT Live', PLATFORMS.PTL),
    'game_pt/B_PTS': banner('PT Slots', PLATFORMS.PTS),
    point,
    point_gray: greyed(point),
    matain: square(24, symbol('wrench-fill', 12, 12, 24, WHITE)),
    vq_maintain: MAINTENANCE,
  }),
  'favour_hot.png': atDensity(3, hot),
  'favour_hot_gray.png': atDensity(3, greyed(hot)),
  'favour.png': atDensity(3, square(16, circle(8, 8, 8, WHITE), symbol('heart-fill', 8, 8.3, 11, RED))),
};
