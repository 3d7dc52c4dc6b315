/*
 * Builds SVG markup as plain strings. Each small function returns an element or a group, and
 * because a shape is text, shapes can be joined with + or nested by passing them on. A gradient is
 * just a name inside a fill until `svgDocument` finds it in the finished body and defines it,
 * whereas an icon is read from disk as soon as it is asked for. The one piece of shared state is
 * the counter that keeps clip names apart.
 */
import {readFileSync} from 'node:fs';
import {join} from 'node:path';

/** A piece of SVG markup. All lengths are points. */
export type Shape = string;
type Attributes = Record<string, string | number>;

export const PROJECT_FOLDER = join(__dirname, '..', '..');

/**
 * Values are written as they stand, so they must not hold a double quote, an ampersand or a
 * less-than sign. The space before each pair lets the result follow a tag name directly.
 */
const listed = (attributes: Attributes) =>
  Object.entries(attributes)
    .map(([name, value]) => ` ${name}="${value}"`)
    .join('');

export const group = (attributes: Attributes, ...shapes: Shape[]) => `<g${listed(attributes)}>${shapes.join('')}</g>`;

export const rect = (x: number, y: number, width: number, height: number, fill: string, radius = 0) =>
  `<rect${listed({x, y, width, height, fill, rx: radius})}/>`;

export const ellipse = (cx: number, cy: number, rx: number, ry: number, fill: string) =>
  `<ellipse${listed({cx, cy, rx, ry, fill})}/>`;

export const circle = (x: number, y: number, radius: number, fill: string) => ellipse(x, y, radius, radius, fill);

export const path = (d: string, fill: string) => `<path${listed({d, fill})}/>`;

/**
 * Shapes inside inherit the stroke from the group. Their fill is still their own, which is why
 * `line` and `ring` pass 'none'.
 */
export const stroked = (colour: string, width: number, ...shapes: Shape[]) =>
  group({stroke: colour, 'stroke-width': width, 'stroke-linecap': 'round', 'stroke-linejoin': 'round'}, ...shapes);

export const line = (d: string, colour: string, width: number) => stroked(colour, width, path(d, 'none'));

export const ring = (x: number, y: number, radius: number, colour: string, width: number) =>
  stroked(colour, width, circle(x, y, radius, 'none'));

/**
 * Opacity on the group fades its shapes as one, so they do not show through each other where they
 * overlap.
 */
export const faded = (opacity: number, ...shapes: Shape[]) => group({opacity}, ...shapes);

export const turned = (degrees: number, x: number, y: number, ...shapes: Shape[]) =>
  group({transform: `rotate(${degrees} ${x} ${y})`}, ...shapes);

/**
 * The scale acts before the shift, so `x` and `y` are not scaled: with 12, 6 and 0.5, the point
 * 24, 24 lands on 24, 18.
 */
export const moved = (x: number, y: number, scale: number, ...shapes: Shape[]) =>
  group({transform: `translate(${x} ${y}) scale(${scale})`}, ...shapes);

/**
 * Counts on through the whole run, because two outlines with the same id in one document would
 * clash.
 */
let clips = 0;

export function clipped(outline: Shape, ...shapes: Shape[]) {
  const id = `clip${clips++}`;
  return `<clipPath id="${id}">${outline}</clipPath>${group({'clip-path': `url(#${id})`}, ...shapes)}`;
}

/** A fill that runs from top to bottom. Its name holds its colours, from which `svgDocument` defines it. */
export const gradient = (top: string, bottom: string) => `url(#from${top.slice(1)}to${bottom.slice(1)})`;

export function svgDocument(width: number, height: number, shapes: Shape[]) {
  const body = shapes.join('');
  // The pattern wants six characters for each colour, so a short form such as #FFF would get no
  // definition.
  const gradients = [...body.matchAll(/#(from(\w{6})to(\w{6}))/g)].map(
    ([, id, top, bottom]) =>
      `<linearGradient id="${id}" x2="0" y2="1"><stop stop-color="#${top}"/><stop offset="1" stop-color="#${bottom}"/></linearGradient>`,
  );
  const size = listed({width, height, viewBox: `0 0 ${width} ${height}`});
  // A gradient is matched once for each use, so the Set drops the repeats and leaves one
  // definition per id.
  return `<svg xmlns="http://www.w3.org/2000/svg"${size}>${[...new Set(gradients)].join('')}${body}</svg>`;
}

/** A one-coloured square SVG file, `size` across, with its centre at `x`, `y`. */
function placed(file: string, x: number, y: number, size: number, fill: string) {
  // The first viewBox number is taken as the side, so the icon must start at 0 0. For a side of
  // 256 and a size of 64, the scale is 0.25.
  const [, side, body = ''] = /viewBox="0 0 (\d+)[^>]*>(.*)<\/svg>/s.exec(readFileSync(file, 'utf8')) ?? [];
  return moved(x - size / 2, y - size / 2, size / Number(side), group({fill}, body));
}

/** One of the project's own icons in assets/icons. */
export const ownIcon = (name: string, x: number, y: number, size: number, fill: string) =>
  placed(join(PROJECT_FOLDER, 'assets', 'icons', `${name}.svg`), x, y, size, fill);

/** An everyday symbol by its name and weight, such as "bank-fill" or "check-bold". */
export function symbol(name: string, x: number, y: number, size: number, fill: string) {
  // The weight is also the folder within the package: "bank-fill" is looked up in fill, a name
  // without either ending in regular. An unknown name makes `require.resolve` throw.
  const weight = /-(fill|bold)$/.exec(name)?.[1] ?? 'regular';
  return placed(require.resolve(`@phosphor-icons/core/assets/${weight}/${name}.svg`), x, y, size, fill);
}
