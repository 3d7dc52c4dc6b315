export const TILE_GAP = 15;

const USUAL_SIDE = 74;
const FEWEST_COLUMNS = 4;
const TABLET_COLUMNS = 6;

/** The square tiles of the bank picker, and the height beyond which its list scrolls. */
export function tileGrid({deviceWidth, isPad}: {deviceWidth: number; isPad: boolean}) {
  const sideFor = (columns: number) => (deviceWidth - TILE_GAP * (columns + 1)) / columns;
  const withoutGaps = Math.floor(deviceWidth / USUAL_SIDE);
  const fitting = sideFor(withoutGaps) < USUAL_SIDE ? withoutGaps - 1 : withoutGaps;
  const columns = isPad ? TABLET_COLUMNS : Math.max(FEWEST_COLUMNS, fitting);
  const side = sideFor(columns);
  return {columns, side, maxHeight: isPad ? 2 * side + 60 : 3 * (side + TILE_GAP) + TILE_GAP};
}
