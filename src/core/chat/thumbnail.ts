import {fromBase64} from '@/core/basics/dataCipher';

/** Thumbnails are a quarter as wide as a screen. Decoded, a few kilobytes can take all the memory of a phone. */
const LONGEST_SIDE = 2000;

/** Marks of a JPEG that begin its frame, which names the sides. */
const isFrame = (mark: number) => mark >= 0xffc0 && mark <= 0xffcf && ![0xffc4, 0xffc8, 0xffcc].includes(mark);
/** Marks without a length. No phone writes them before the frame, so they could only hide it. */
const isAlone = (mark: number) => mark <= 0xff01 || (mark >= 0xffd0 && mark <= 0xffd9);

function sidesOfJpeg(data: DataView) {
  let at = 2;
  for (let mark = data.getUint16(at); !isFrame(mark); mark = data.getUint16(at)) {
    if (isAlone(mark)) return [];
    // Any number of 0xff may come before a mark.
    at += mark === 0xffff ? 1 : 2 + data.getUint16(at + 2);
  }
  return [data.getUint16(at + 5), data.getUint16(at + 7)];
}

/** How a file begins, and where it names its sides. WebP has three forms, of which two count from zero. */
const FORMATS: [RegExp, (data: DataView) => number[]][] = [
  [/^\xff\xd8/, sidesOfJpeg],
  [/^\x89PNG/, (data) => [data.getUint32(16), data.getUint32(20)]],
  [/^GIF8/, (data) => [data.getUint16(6, true), data.getUint16(8, true)]],
  [/^RIFF[^]{4}WEBPVP8 /, (data) => [26, 28].map((at) => data.getUint16(at, true) & 0x3fff)],
  [/^RIFF[^]{4}WEBPVP8L/, (data) => [0, 14].map((shift) => ((data.getUint32(21, true) >> shift) & 0x3fff) + 1)],
  [/^RIFF[^]{4}WEBPVP8X/, (data) => [23, 26].map((at) => (data.getUint32(at, true) >>> 8) + 1)],
];

/** Whether a data URI from another user may be drawn, by what its header says. What can't be read as a picture may not. */
export function isThumbnail(dataUri: unknown): boolean {
  if (typeof dataUri !== 'string') return false;
  try {
    const bytes = fromBase64(dataUri.slice(dataUri.indexOf(',') + 1));
    const beginning = String.fromCharCode(...bytes.subarray(0, 16));
    const sides = FORMATS.find(([start]) => start.test(beginning))?.[1](new DataView(bytes.buffer)) ?? [];
    return sides.length > 0 && sides.every((side) => side > 0 && side <= LONGEST_SIDE);
  } catch {
    // It is no Base64, or ends before its header does.
    return false;
  }
}
