import {unzlibSync} from 'fflate';

const AFTER_SIGNATURE = 8;
/** A chunk is its data's length, its name, the data and a checksum. */
const CHUNK_FRAME = 12;
const HAS_ALPHA = 6;

function joinedData(png: Uint8Array, view: DataView) {
  const joined = new Uint8Array(png.length);
  let length = 0;
  for (let at = AFTER_SIGNATURE; at < png.length; at += view.getUint32(at) + CHUNK_FRAME) {
    if (String.fromCharCode(...png.subarray(at + 4, at + 8)) !== 'IDAT') continue;
    joined.set(png.subarray(at + 8, at + 8 + view.getUint32(at)), length);
    length += view.getUint32(at);
  }
  return joined.subarray(0, length);
}

/** What each filter adds to a byte, by those at its left, above it, and above its left. */
const PREDICTIONS: ((left: number, up: number, corner: number) => number)[] = [
  () => 0,
  (left) => left,
  (_left, up) => up,
  (left, up) => (left + up) >> 1,
  (left, up, corner) => {
    const [toLeft, toUp, toCorner] = [Math.abs(up - corner), Math.abs(left - corner), Math.abs(left + up - 2 * corner)];
    if (toLeft <= toUp && toLeft <= toCorner) return left;
    return toUp <= toCorner ? up : corner;
  },
];

/** The pixels of a PNG as phones write it, with eight bits for each colour and row after row, as RGBA. */
export function pngPixels(png: Uint8Array) {
  const view = new DataView(png.buffer, png.byteOffset, png.length);
  const [width, height, colours] = [view.getUint32(16), view.getUint32(20), png[25] === HAS_ALPHA ? 4 : 3];
  const lines = unzlibSync(joinedData(png, view));
  const rowLength = width * colours;
  const data = new Uint8ClampedArray(width * height * 4).fill(255);
  let above = new Uint8Array(rowLength);
  for (let y = 0; y < height; y++) {
    const start = y * (rowLength + 1);
    const row = lines.subarray(start + 1, start + 1 + rowLength);
    const predict = PREDICTIONS[lines[start] ?? 0] ?? (() => 0);
    for (let x = 0; x < rowLength; x++) {
      const [left = 0, corner = 0] = x < colours ? [] : [row[x - colours], above[x - colours]];
      row[x] = (row[x] ?? 0) + predict(left, above[x] ?? 0, corner);
      data[(y * width + Math.floor(x / colours)) * 4 + (x % colours)] = row[x] ?? 0;
    }
    above = row;
  }
  return {data, width, height};
}
