import type {AnimationProps} from '@/platform/views/Animation.types';

const CANVAS = 300;
const SPOKES = 12;
const FRAMES_PER_STEP = 2;
const FRAMES = SPOKES * FRAMES_PER_STEP;
const STEP_DEGREES = 360 / SPOKES;
/** From the leading spoke backwards. */
const HEAD_OPACITIES = [100, 60, 20];
const RESTING_OPACITY = 20;

// The keys below are those of the vector-animation format (Lottie).
const fixed = (value: number | number[]) => ({a: 0, k: value});

const spoke = (position: number, opacity: number) => ({
  ty: 'gr',
  it: [
    {ty: 'rc', d: 1, s: fixed([24, 76]), p: fixed([0, -106]), r: fixed(12)},
    {ty: 'fl', c: fixed([1, 1, 1, 1]), o: fixed(100), r: 1},
    {
      ty: 'tr',
      p: fixed([0, 0]),
      a: fixed([0, 0]),
      s: fixed([100, 100]),
      r: fixed(position * STEP_DEGREES),
      o: fixed(opacity),
    },
  ],
});

const layer = (index: number, name: string, rotation: object, shapes: object[]) => ({
  ddd: 0,
  ind: index,
  ty: 4,
  nm: name,
  sr: 1,
  ks: {
    o: fixed(100),
    r: rotation,
    p: fixed([CANVAS / 2, CANVAS / 2, 0]),
    a: fixed([0, 0, 0]),
    s: fixed([100, 100, 100]),
  },
  shapes,
  ip: 0,
  op: FRAMES,
  st: 0,
});

const steps = Array.from({length: SPOKES + 1}, (_, step) => ({
  t: step * FRAMES_PER_STEP,
  s: [step * STEP_DEGREES],
  h: 1,
}));
const head = HEAD_OPACITIES.map((opacity, behind) => spoke(-behind, opacity));
const wheel = Array.from({length: SPOKES}, (_, position) => spoke(position, RESTING_OPACITY));

/** Twelve faint white spokes, and a bright head that steps round them clockwise in 0.8 s. */
export const SPOKES_ANIMATION: AnimationProps['source'] = {
  v: '5.6.10',
  nm: 'Loading',
  fr: 30,
  ip: 0,
  op: FRAMES,
  w: CANVAS,
  h: CANVAS,
  ddd: 0,
  assets: [],
  layers: [layer(1, 'Head', {a: 1, k: steps}, head), layer(2, 'Wheel', fixed(0), wheel)],
};
