/*
 * Draws a set of round-number-free, repeatable portraits from a handful of tables, with no
 * randomness: the avatar's number alone decides its looks. `avatar` steps through the tables with
 * `pick`, then stacks the parts from back to front. Changing a table's length or order therefore
 * changes people who already have a number.
 */
import {
  AMBER,
  BLUE,
  darker,
  GREEN,
  INK,
  lighter,
  ORANGE,
  PINK,
  RED,
  SKY,
  TEAL,
  VIOLET,
  WHITE,
} from '../drawing/colours';
import {type Drawings, square} from '../drawing/picture';
import {circle, ellipse, faded, line, path, rect, ring, type Shape} from '../drawing/shapes';

/**
 * The files are named 0.jpg to 41.jpg.
 */
const AVATARS = 42;

// The tables' lengths share few factors, so that stepping through all at once gives 42 different people.
const SKINS = ['#F8D2B0', '#E9B68C', '#FBDDC4', '#C98F63', '#F0C29B'];
/**
 * The dark tone stands here twice, so it takes two of every four steps. A step lasts three
 * avatars.
 */
const HAIR_COLOURS = ['#2B2530', '#5A3A2A', '#2B2530', '#8A5230'];
/**
 * Serves for both background and clothes. With nine colours, the clothes' offset of 8 means one
 * entry back, so the two differ: avatar 0 has SKY behind it and wears BLUE.
 */
const COLOURS = [SKY, PINK, AMBER, TEAL, VIOLET, ORANGE, GREEN, RED, BLUE];

/**
 * `behind` is drawn before the body and face, `front` after them, so long hair can fall behind the
 * head while a fringe covers the forehead.
 */
type HairStyle = (hair: string, cloth: string) => {behind?: Shape; front: Shape};

const PARTED = 'M29 46C25 24 37 17 48 17s23 7 19 29c-2-8-7-12-12-15-6 6-17 7-26 15z';
const FRINGE = 'M29 46C25 24 37 17 48 17s23 7 19 29l-3-10H32z';
const SHORT = 'M30 45c-4-12-1-21 6-24 6-7 20-6 25 0 7 3 8 13 5 24l-4-12c-8 2-20 2-28 0z';

const HAIR_STYLES: HairStyle[] = [
  (hair) => ({front: path(SHORT, hair)}),
  (hair) => ({behind: rect(25, 19, 46, 62, hair, 22), front: path(PARTED, hair)}),
  (hair, cloth) => ({
    front: path(SHORT, hair) + path('M28 34c0-26 40-26 40 0z', cloth) + rect(27, 30, 50, 6, darker(cloth, 0.2), 3),
  }),
  (hair) => ({behind: circle(48, 15, 9, hair), front: path(PARTED, hair)}),
  (hair) => ({
    front:
      [30, 36, 44, 53, 61, 66].map((x) => circle(x, 22 + (x - 48) ** 2 / 26, 8 - Math.abs(x - 48) / 7, hair)).join('') +
      ellipse(48, 28, 16, 6, hair),
  }),
  (hair) => ({behind: path('M24 60C20 6 76 6 72 60q0 6-8 6H32q-8 0-8-6z', hair), front: path(FRINGE, hair)}),
  (hair) => ({front: path(PARTED, hair)}),
  (_hair, cloth) => ({
    front: `<path fill-rule="evenodd" fill="${darker(cloth, 0.22)}" d="M48 16c16 0 24 13 24 30 0 12-3 18 0 28-14 16-34 16-48 0 3-10 0-16 0-28 0-17 8-30 24-30zm0 14c-10 0-16 6-16 16s7 19 16 19 16-9 16-19-6-16-16-16z"/>`,
  }),
];

/**
 * Centred on the same points as the eyes, 41, 46 and 55, 46, so they have to move together.
 */
const glasses = ring(41, 46, 5.5, INK, 1.3) + ring(55, 46, 5.5, INK, 1.3) + line('M46.5 45.5h3', INK, 1.3);
const MOUTHS = [line('M43.5 56q4.5 4 9 0', '#A6473C', 1.6), path('M42.5 55h11a5.5 5.2 0 0 1-11 0z', WHITE)];

/**
 * Wraps round at the table's end. The step must be a whole number from zero up, as a negative or
 * broken one finds no item and throws the same error as an empty table.
 */
function pick<Item>(table: Item[], step: number) {
  const item = table[step % table.length];
  if (item === undefined) throw new Error('An avatar table is empty');
  return item;
}

/**
 * Number 4, for example, takes the fifth skin, a VIOLET background, TEAL clothes (12 % 9 = 3), the
 * curls, the second hair colour and the second mouth, and since 4 % 7 is 4 it wears glasses.
 */
function avatar(number: number) {
  const skin = pick(SKINS, number);
  const cloth = pick(COLOURS, number + 8);
  const hair = pick(HAIR_STYLES, number)(pick(HAIR_COLOURS, Math.floor(number / 3)), cloth);
  return square(
    96,
    rect(0, 0, 96, 96, lighter(pick(COLOURS, number), 0.68)),
    hair.behind ?? '',
    ellipse(48, 100, 33, 28, cloth),
    rect(41, 56, 14, 23, darker(skin, 0.1), 7),
    circle(30, 47, 4, skin),
    circle(66, 47, 4, skin),
    ellipse(48, 45, 18, 21, skin),
    faded(0.2, circle(37.5, 53, 3.2, RED), circle(58.5, 53, 3.2, RED)),
    circle(41, 46, 2, INK),
    circle(55, 46, 2, INK),
    pick(MOUTHS, Math.floor(number / 3)),
    hair.front,
    number % 7 === 4 ? glasses : '',
  );
}

export const AVATAR_PACK: Drawings = Object.fromEntries(
  Array.from({length: AVATARS}, (_, number) => [`${number}.jpg`, avatar(number)]),
);
