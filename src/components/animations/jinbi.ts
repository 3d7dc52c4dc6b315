import {animation, box, filled, group, moving, oval} from '@/core/look/vectorAnimation';

const FRAMES = 24;

/** A gold coin with a square hole, `size` across. */
export const coinShapes = (size: number) => [
  filled(box([size * 0.2, size * 0.2], size * 0.02), [168, 58, 36]),
  filled(box([size * 0.32, size * 0.32], size * 0.04), [214, 158, 54]),
  filled(oval(size * 0.76), [255, 232, 150]),
  filled(oval(size * 0.83), [214, 158, 54]),
  filled(oval(size), [250, 208, 100]),
];

const SIZE = 284;
const turning = moving([
  [0, [100, 100]],
  [FRAMES / 2, [0, 100]],
  [FRAMES, [100, 100]],
]);
const rim = filled(box([22, SIZE - 4], 11), [214, 158, 54]);

/** A coin that turns about its upright axis, while a red packet is being opened. */
export const JINBI = animation('jinbi', FRAMES, [group(coinShapes(SIZE), {scale: turning}), rim]);
