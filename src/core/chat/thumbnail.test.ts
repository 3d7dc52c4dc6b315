import {isThumbnail} from './thumbnail';

const dataUri = (file: string) => `data:image/webp;base64,${btoa(file)}`;
const inTwoBytes = (side: number) => String.fromCharCode(side >> 8, side & 0xff);

const HEADERS = {
  JPEG: (width: number, height: number) =>
    `\xff\xd8\xff\xe0\0\x04ab\xff\xff\xc2\0\x11\x08${inTwoBytes(height)}${inTwoBytes(width)}`,
  PNG: (width: number, height: number) =>
    `\x89PNG\r\n\x1a\n\0\0\0\rIHDR\0\0${inTwoBytes(width)}\0\0${inTwoBytes(height)}`,
};

test.each(Object.entries(HEADERS))('a %s is a thumbnail up to a size that every phone can decode', (_, header) => {
  const files = [header(90, 2000), header(2001, 90), header(90, 16_000)];
  expect(files.map((file) => isThumbnail(dataUri(file)))).toEqual([true, false, false]);
});

test.each([
  ['nothing', undefined],
  ['a web address', 'https://img.test/a.png'],
  ['another kind of file', dataUri('<svg width="9" height="9"/>')],
  ['half a header', dataUri(HEADERS.PNG(9, 9).slice(0, 20))],
  ['a PNG whose header hides behind another part', dataUri(HEADERS.PNG(9, 9).replace('IHDR', 'CgBI'))],
  ['a JPEG whose frame hides behind a lone mark', dataUri(`\xff\xd8\xff\x01${HEADERS.JPEG(9, 9).slice(2)}`)],
])('%s is none', (_, value) => expect(isThumbnail(value)).toBe(false));
