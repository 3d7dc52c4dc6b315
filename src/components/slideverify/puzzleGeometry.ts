export type GapPoint = {x: number; y: number};

/** The frame in which the pictures are drawn and the gaps are measured. */
export const FRAME = {width: 290, height: 150, piece: 48} as const;

/** The slider's button is this much wider than the piece at either side. */
export const PIECE_MARGIN = 8;

const TOLERANCE = 10;
const FIRST_GAP: GapPoint = {x: 94, y: 39};

const GAPS: [firstImage: number, lastImage: number, gap: GapPoint][] = [
  [1, 4, FIRST_GAP],
  [5, 8, {x: 168, y: 15}],
  [9, 11, {x: 142, y: 82}],
  [12, 14, {x: 202, y: 51}],
  [15, 18, {x: 145, y: 51}],
  [19, 22, {x: 227, y: 10}],
];

const pieceOffsetX = 76.37;

/** The pair that comes with the app. Its piece is not scaled, and passes within `allowableOffsetError` of `offset`. */
export const BUILT_IN_GAP = {offset: pieceOffsetX - 10, allowableOffsetError: 3, y: 51} as const;

export const gapOf = (image: number): GapPoint =>
  GAPS.find(([first, last]) => image >= first && image <= last)?.[2] ?? FIRST_GAP;

export const puzzleWidthOn = ({isPad, deviceWidth}: {isPad: boolean; deviceWidth: number}) =>
  isPad ? 432 : Math.min(deviceWidth - 90, 350);

export const fitsGap = (offset: number, {x}: GapPoint, scale: number) =>
  Math.abs(offset - (x * scale - PIECE_MARGIN)) <= TOLERANCE;

export const fitsBuiltInGap = (offset: number) =>
  Math.abs(offset - BUILT_IN_GAP.offset) <= BUILT_IN_GAP.allowableOffsetError;
