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

function sidesOf(bytes: Uint8Array) {
  const data = new DataView(bytes.buffer);
  const beginning = String.fromCharCode(...bytes.subarray(0, 16));
  if (beginning.startsWith('\xff\xd8')) return sidesOfJpeg(data);
  return /^\x89PNG[^]{8}IHDR/.test(beginning) ? [data.getUint32(16), data.getUint32(20)] : [];
}

/**
 * Whether a data URI from another user may be drawn, by what its header says. Phones write the thumbnail of any picture as
 * a JPEG, or else as a PNG.
 */
export function isThumbnail(dataUri: unknown): boolean {
  if (typeof dataUri !== 'string') return false;
  try {
    const sides = sidesOf(fromBase64(dataUri.slice(dataUri.indexOf(',') + 1)));
    return sides.length > 0 && sides.every((side) => side > 0 && side <= LONGEST_SIDE);
  } catch {
    // It is no Base64, or ends before its header does.
    return false;
  }
}
