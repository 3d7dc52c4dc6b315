import {mkdir} from 'node:fs/promises';
import {dirname, join} from 'node:path';
import sharp from 'sharp';
import {PROJECT_FOLDER, type Shape, svgDocument} from './shapes';

export type Drawing = {
  width: number;
  height: number;
  shapes: Shape[];
  /** Pixels a point, where the folder's usual number does not suit. */
  density?: number;
  isGrey?: boolean;
};

/** Drawings by their file name. A name that ends in ".jpg" gives a JPEG, any other a PNG. */
export type Drawings = Record<string, Drawing>;

export type PictureFolder = {folder: string; density: number; drawings: Drawings};

export const drawing = (width: number, height: number, ...shapes: Shape[]): Drawing => ({width, height, shapes});
export const square = (side: number, ...shapes: Shape[]) => drawing(side, side, ...shapes);
export const greyed = (coloured: Drawing): Drawing => ({...coloured, isGrey: true});
export const atDensity = (density: number, drawn: Drawing): Drawing => ({...drawn, density});

/** Joins what `draw` gives for each row of a table. */
export const forEachRow = <Row>(table: Record<string, Row>, draw: (key: string, row: Row) => Drawings): Drawings =>
  Object.fromEntries(Object.entries(table).flatMap(([key, row]) => Object.entries(draw(key, row))));

/** Puts the same ending behind every name. */
export const withEnding = (ending: string, drawings: Drawings) =>
  forEachRow(drawings, (name, drawn) => ({[name + ending]: drawn}));

const SVG_POINTS_PER_INCH = 72;

async function writePicture(file: string, {width, height, shapes, isGrey}: Drawing, density: number) {
  const image = sharp(Buffer.from(svgDocument(width, height, shapes)), {density: SVG_POINTS_PER_INCH * density});
  if (isGrey) image.modulate({saturation: 0}).linear(0.75, 60);
  await mkdir(dirname(file), {recursive: true});
  if (file.endsWith('.jpg')) await image.jpeg({quality: 86, mozjpeg: true}).toFile(file);
  else await image.png({palette: true, dither: 0, compressionLevel: 9}).toFile(file);
}

export async function writePictures({folder, density, drawings}: PictureFolder) {
  const writes = Object.entries(drawings).map(([name, drawn]) =>
    writePicture(join(PROJECT_FOLDER, folder, name), drawn, drawn.density ?? density),
  );
  await Promise.all(writes);
}
