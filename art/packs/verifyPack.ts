/*
 * Draws the images of a slide puzzle: each pair is a landscape with a darkened gap and the jigsaw
 * piece cut out of that same place. scene() has no randomness, so the picture and the piece, which
 * each draw it from the same number, match at the edges. The pack numbers its pairs from 1 and
 * takes the gaps from gapOf; the built-in puzzle is landscape 0 with a gap of its own.
 */
import {BUILT_IN_GAP, FRAME, gapOf, type GapPoint, PIECE_MARGIN} from '../../src/components/slideverify/puzzleGeometry';
import {
  AMBER,
  BLACK,
  BLUE,
  darker,
  GREEN,
  lighter,
  ORANGE,
  PALE_GOLD,
  PINK,
  SKY,
  TEAL,
  VIOLET,
  WHITE,
} from '../drawing/colours';
import {drawing, type Drawings, square} from '../drawing/picture';
import {circle, clipped, faded, gradient, line, moved, path, rect, type Shape, symbol} from '../drawing/shapes';

const PICTURES = 22;
const SKIES = [SKY, ORANGE, VIOLET, TEAL, PINK, BLUE, AMBER];
const HILLS = [GREEN, VIOLET, BLUE, TEAL];

/** A jigsaw piece within the piece's square: a knob above and at the right, a socket at the left. */
const PIECE = 'M2 12H13A7 7 0 1 1 24 12H36V23A7 7 0 1 1 36 34V46H2V34A7 7 0 1 0 2 23Z';

/**
 * Each S command sets its control point 36 before the end point and at the same height, so the
 * curve is level at each of the five heights and has no kinks. The last point, at 4 * 73 = 292, is
 * joined to the lower edge to close the shape.
 */
function ridge(seed: number, level: number) {
  const heights = [0, 1, 2, 3, 4].map((step) => level + Math.round(16 * Math.sin(seed * 1.7 + step * 2.3)));
  const waves = heights.map((y, step) => (step ? `S${step * 73 - 36} ${y} ${step * 73} ${y}` : `M0 ${y}`));
  return `${waves.join('')}V${FRAME.height}H0Z`;
}

/** A landscape that differs with its number. */
function scene(number: number): Shape[] {
  const sky = SKIES[number % SKIES.length] ?? SKY;
  const hill = HILLS[number % HILLS.length] ?? GREEN;
  // Spreads things over 20 to 269: for number 1, step 0 gives 20 + 53 = 73.
  const across = (step: number) => 20 + ((number * 53 + step * 97) % 250);
  return [
    rect(0, 0, FRAME.width, FRAME.height, gradient(sky, lighter(sky, 0.75))),
    circle(across(0), 44, 19, PALE_GOLD),
    faded(0.8, symbol('cloud-fill', across(1), 26, 40, WHITE), symbol('cloud-fill', across(2), 48, 28, WHITE)),
    path(ridge(number, 82), lighter(hill, 0.45)),
    path(ridge(number + 2, 106), lighter(hill, 0.1)),
    path(ridge(number + 5, 132), darker(hill, 0.25)),
    ...[3, 4, 5].map((step) => symbol('tree-palm-fill', across(step), 130, 46, darker(hill, 0.6))),
  ];
}

function pair(number: number, {x, y}: GapPoint, [picture, piece]: [string, string]): Drawings {
  const gap = moved(x, y, 1, faded(0.55, path(PIECE, BLACK)), faded(0.8, line(PIECE, WHITE, 1)));
  // Moving the scene by -x, -y brings what lies under the gap to the piece's own corner.
  const cutOut = clipped(path(PIECE, WHITE), moved(-x, -y, 1, ...scene(number)));
  return {
    [picture]: drawing(FRAME.width, FRAME.height, ...scene(number), gap),
    [piece]: square(FRAME.piece, faded(0.4, line(PIECE, BLACK, 3.5)), cutOut, line(PIECE, WHITE, 1.5)),
  };
}

export const VERIFY_PACK: Drawings = Object.fromEntries(
  Array.from({length: PICTURES}, (_, index) => index + 1).flatMap((number) =>
    Object.entries(pair(number, gapOf(number), [`slideverify${number}.jpg`, `slideverify${number}.png`])),
  ),
);

export const BUILT_IN_PUZZLE = pair(0, {x: BUILT_IN_GAP.offset + PIECE_MARGIN, y: BUILT_IN_GAP.y}, [
  'puzzle.jpg',
  'puzzlePiece.png',
]);
