export type Point = {x: number; y: number};
export type Size = {width: number; height: number};

/** `x` and `y` say how far the picture's centre lies from the centre of its box. All points count from there. */
type Zoom = Point & {scale: number};

/** What the fingers on the picture amount to: their middle, and how far two of them are apart. */
export type Grip = Point & {spread: number};

export const WHOLE: Zoom = {scale: 1, x: 0, y: 0};
const LARGEST_SCALE = 8;

const within = (value: number, least: number, most: number) => Math.max(least, Math.min(value, most));

export function gripOf(first: Point, second = first): Grip {
  return {
    x: (first.x + second.x) / 2,
    y: (first.y + second.y) / 2,
    spread: Math.hypot(first.x - second.x, first.y - second.y),
  };
}

/** The size at which a picture fills its box without losing an edge. */
export function fitted({width, height}: Size, box: Size): Size {
  const scale = Math.min(box.width / width, box.height / height);
  return {width: width * scale, height: height * scale};
}

/** Enlarges by `factor` and brings the spot that was at `from` to `to`, as far as no edge is pulled into the box. */
export function zoomed(zoom: Zoom, factor: number, from: Point, to: Point, box: Size, picture: Size): Zoom {
  const scale = within(zoom.scale * factor, 1, LARGEST_SCALE);
  const whole = fitted(picture, box);
  const place = (axis: keyof Point, side: keyof Size) => {
    const room = Math.max(0, (whole[side] * scale - box[side]) / 2);
    return room && within(to[axis] - ((from[axis] - zoom[axis]) * scale) / zoom.scale, -room, room);
  };
  return {scale, x: place('x', 'width'), y: place('y', 'height')};
}
