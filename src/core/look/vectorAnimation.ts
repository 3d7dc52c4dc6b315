// Builds animations in the vector format that `Animation` plays (Lottie), whose short keys these are.
import type {AnimationProps} from '@/platform/views/Animation.types';

/** The side of every animation's square. Positions count from its centre. */
const CANVAS = 300;
const FRAMES_PER_SECOND = 30;

type Value = number | number[];
type Property = {a: number; k: unknown};
type Colour = [red: number, green: number, blue: number];

export const fixed = (value: Value): Property => ({a: 0, k: value});

const EASED = {o: {x: [0.33], y: [0]}, i: {x: [0.67], y: [1]}};

/** Glides from each value to the next, or with `jumps` holds it until the next frame that is named. */
export const moving = (keys: [frame: number, value: Value][], jumps = false): Property => ({
  a: 1,
  k: keys.map(([t, value]) => ({t, s: [value].flat(), ...(jumps ? {h: 1} : EASED)})),
});

/** Scale and opacity are in per cent, the rotation in degrees. */
type Pose = Partial<Record<'position' | 'scale' | 'rotation' | 'opacity', Property>>;

export const oval = (width: number, height = width) => ({ty: 'el', d: 1, s: fixed([width, height]), p: fixed([0, 0])});

export const box = (size: [number, number], radius: number, centre = [0, 0]) => ({
  ty: 'rc',
  d: 1,
  s: fixed(size),
  p: fixed(centre),
  r: fixed(radius),
});

/** Of several shapes the first lies on top. */
export const group = (shapes: object[], {position, scale, rotation, opacity}: Pose = {}) => ({
  ty: 'gr',
  it: [
    ...shapes,
    {
      ty: 'tr',
      p: position ?? fixed([0, 0]),
      a: fixed([0, 0]),
      s: scale ?? fixed([100, 100]),
      r: rotation ?? fixed(0),
      o: opacity ?? fixed(100),
    },
  ],
});

export const filled = (outline: object, colour: Colour, pose?: Pose) =>
  group([outline, {ty: 'fl', c: fixed([...colour.map((part) => part / 255), 1]), o: fixed(100), r: 1}], pose);

export function animation(name: string, frames: number, shapes: object[]): AnimationProps['source'] {
  const centred = {
    o: fixed(100),
    r: fixed(0),
    p: fixed([CANVAS / 2, CANVAS / 2, 0]),
    a: fixed([0, 0, 0]),
    s: fixed([100, 100, 100]),
  };
  const layer = {ddd: 0, ind: 1, ty: 4, nm: name, sr: 1, ks: centred, shapes, ip: 0, op: frames, st: 0};
  const square = {w: CANVAS, h: CANVAS};
  return {
    v: '5.6.10',
    nm: name,
    fr: FRAMES_PER_SECOND,
    ip: 0,
    op: frames,
    ...square,
    ddd: 0,
    assets: [],
    layers: [layer],
  };
}
