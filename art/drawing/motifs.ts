import {darker, DEEP_GOLD, GOLD, lighter, PACKET_RED, PALE_GOLD, WHITE} from './colours';
import {square} from './picture';
import {circle, clipped, faded, gradient, moved, path, rect, ring, type Shape, symbol, turned} from './shapes';

/** The surface that all badges and tiles share: a little lighter at the top. */
export const lit = (colour: string) => gradient(lighter(colour, 0.22), colour);

/** A round badge 48 across. */
export const disc = (colour: string, ...shapes: Shape[]) => square(48, circle(24, 24, 24, lit(colour)), ...shapes);

export const symbolDisc = (colour: string, name: string, size = 27) => disc(colour, symbol(name, 24, 24, size, WHITE));

export const sparkle = (x: number, y: number, radius: number, fill: string) =>
  moved(x, y, radius / 10, path('M0-10Q1.5-1.5 10 0Q1.5 1.5 0 10Q-1.5 1.5-10 0Q-1.5-1.5 0-10z', fill));

/** A plain gold coin, for a face or a word to lie on. */
export const medal = (x: number, y: number, radius: number) =>
  circle(x, y, radius, gradient(PALE_GOLD, GOLD)) + faded(0.55, ring(x, y, radius * 0.84, DEEP_GOLD, radius * 0.05));

export const coin = (x: number, y: number, radius: number) =>
  circle(x, y + radius * 0.1, radius, DEEP_GOLD) + medal(x, y, radius) + sparkle(x, y, radius * 0.55, DEEP_GOLD);

/** A small closed red packet, centred on `x`, `y`. */
export function packet(x: number, y: number, height: number, degrees = 0, colour = PACKET_RED) {
  const outline = rect(-19, -25, 38, 50, darker(colour, 0.06), 5);
  const flap = clipped(outline, path('M-20-26h40v16Q0 4-20-10z', lighter(colour, 0.18)));
  return turned(degrees, x, y, moved(x, y, height / 50, outline, flap, medal(0, -3, 6.5)));
}

/** Faint rays that fan out from a point. */
export function rays(x: number, y: number, length: number, opacity: number) {
  const ray = path(`M${x} ${y}l${-length / 8} ${-length}h${length / 4}z`, WHITE);
  return faded(opacity, ...Array.from({length: 12}, (_, step) => turned(step * 30, x, y, ray)));
}
