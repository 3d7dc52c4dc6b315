import {animation, box, filled, group, moving} from '@/core/look/vectorAnimation';
import {coinShapes} from './jinbi';

const FRAMES = 48;
const PIECES = 30;
/** The golden angle, in radians: pieces that follow each other never fly the same way. */
const SPREAD = 2.39996;
const FALL = 34;

const confetti = (index: number) => [filled(box([5, 11], 1.5), index % 2 ? [255, 240, 167] : [255, 176, 46])];

function piece(index: number) {
  const reach = 52 + 58 * Math.sqrt(index / PIECES);
  const [x, y] = [reach * Math.cos(index * SPREAD), reach * Math.sin(index * SPREAD)];
  const start = index % 6;
  return group(index % 3 ? confetti(index) : coinShapes(16 + (index % 4) * 3), {
    position: moving([
      [start, [0, 0]],
      [start + 14, [x, y - FALL / 2]],
      [FRAMES, [x * 1.2, y + FALL]],
    ]),
    rotation: moving([
      [start, 0],
      [FRAMES, index % 2 ? 400 : -320],
    ]),
    opacity: moving([
      [start, 0],
      [start + 3, 100],
      [FRAMES - 14, 100],
      [FRAMES - 1, 0],
    ]),
  });
}

/** Coins and confetti burst out and fade, when a red packet has given something. Made to be played once. */
export const HONGBAO = animation(
  'hongbao',
  FRAMES,
  Array.from({length: PIECES}, (_, index) => piece(index)),
);
