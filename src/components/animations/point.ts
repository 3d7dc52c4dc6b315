import {animation, filled, fixed, moving, oval} from '@/core/look/vectorAnimation';

const FRAMES = 36;
const PULSE = 9;

function dot(index: number) {
  const start = index * 6;
  return filled(oval(36), [141, 143, 153], {
    position: fixed([(index - 1) * 66, 24]),
    opacity: moving([
      [start, 25],
      [start + PULSE, 100],
      [start + 2 * PULSE, 25],
    ]),
  });
}

/** @unused Three grey dots that light up in turn, behind the name of what is being waited for. */
export const POINT = animation('point', FRAMES, [0, 1, 2].map(dot));
