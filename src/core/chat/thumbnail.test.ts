import {isThumbnail} from './thumbnail';

/** Headers of real files, with room for the two sides. */
const FORMATS: [string, (width: number, height: number) => (number | string)[]][] = [
  [
    'JPEG',
    (width, height) => ['\xff\xd8\xff\xe0\0\x04ab\xff\xff\xc0\0\x11\x08', height >> 8, height, width >> 8, width],
  ],
  ['PNG', (width, height) => ['\x89PNG\r\n\x1a\n\0\0\0\rIHDR\0\0', width >> 8, width, '\0\0', height >> 8, height]],
  ['GIF', (width, height) => ['GIF89a', width, width >> 8, height, height >> 8]],
  ['WebP', (width, height) => ['RIFFsizeWEBPVP8 sizetag\x9d\x01\x2a', width, width >> 8, height, height >> 8]],
  [
    'lossless WebP',
    (width, height) => {
      const bits = (width - 1) | ((height - 1) << 14);
      return ['RIFFsizeWEBPVP8Lsize/', bits, bits >> 8, bits >> 16, bits >> 24];
    },
  ],
  [
    'extended WebP',
    (width, height) => ['RIFFsizeWEBPVP8Xsizeflag', width - 1, (width - 1) >> 8, 0, height - 1, (height - 1) >> 8, 0],
  ],
];

const dataUri = (parts: (number | string)[]) =>
  `data:image/png;base64,${btoa(parts.map((part) => (typeof part === 'string' ? part : String.fromCharCode(part & 0xff))).join(''))}`;

test.each(FORMATS)('a %s is a thumbnail up to a size that every phone can decode', (_, header) => {
  const sizes = [
    [90, 2000],
    [2001, 90],
    [90, 16_000],
  ] as const;
  expect(sizes.map(([width, height]) => isThumbnail(dataUri(header(width, height))))).toEqual([true, false, false]);
});

test.each([
  ['nothing', undefined],
  ['a web address', 'https://img.test/a.png'],
  ['another kind of file', dataUri(['<svg width="9" height="9"/>'])],
  ['half a header', dataUri(['\x89PNG\r\n'])],
  ['a JPEG whose frame hides behind a lone mark', dataUri(['\xff\xd8\xff\x01\xff\xc0\0\x11\x08\0\x09\0\x09'])],
])('%s is none', (_, value) => expect(isThumbnail(value)).toBe(false));
