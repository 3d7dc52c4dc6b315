import {WHOLE, zoomed} from './zoom';

const BOX = {width: 400, height: 800};
const SQUARE = {width: 100, height: 100};
const at = (x: number, y: number) => ({x, y});

test.each([
  ['the spot under the fingers stays there', WHOLE, 4, at(100, -50), at(100, -50), {scale: 4, x: -300, y: 150}],
  ['a drag stops at the edge, and leaves a side that fits', WHOLE, 2, at(0, 0), at(900, 900), {scale: 2, x: 200, y: 0}],
  ['it shrinks no further than whole', {scale: 2, x: 150, y: 0}, 0.1, at(30, 30), at(30, 30), WHOLE],
  ['at its largest it does not drift', {scale: 8, x: 10, y: 20}, 2, at(99, 99), at(99, 99), {scale: 8, x: 10, y: 20}],
])('%s', (_, zoom, factor, from, to, after) => expect(zoomed(zoom, factor, from, to, BOX, SQUARE)).toEqual(after));
