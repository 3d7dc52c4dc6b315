import {animation, box, filled, fixed, group, moving} from '@/core/look/vectorAnimation';

const SPOKES = 12;
const FRAMES_PER_STEP = 2;
const STEP_DEGREES = 360 / SPOKES;
/** From the leading spoke backwards. */
const HEAD_OPACITIES = [100, 60, 20];
const RESTING_OPACITY = 20;

const spoke = (position: number, opacity: number) =>
  filled(box([24, 76], 12, [0, -106]), [255, 255, 255], {
    rotation: fixed(position * STEP_DEGREES),
    opacity: fixed(opacity),
  });

const steps = Array.from({length: SPOKES + 1}, (_, step): [number, number] => [
  step * FRAMES_PER_STEP,
  step * STEP_DEGREES,
]);
const head = HEAD_OPACITIES.map((opacity, behind) => spoke(-behind, opacity));
const wheel = Array.from({length: SPOKES}, (_, position) => spoke(position, RESTING_OPACITY));

/** Twelve faint white spokes, and a bright head that steps round them clockwise in 0.8 s. */
export const SPOKES_ANIMATION = animation('Loading', SPOKES * FRAMES_PER_STEP, [
  group(head, {rotation: moving(steps, true)}),
  ...wheel,
]);
