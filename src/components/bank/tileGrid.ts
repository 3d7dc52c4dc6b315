export const TILE_GAP = 15;

const USUAL_SIDE = 74;
const FEWEST_COLUMNS = 4;
const TABLET_COLUMNS = 6;

/** The square tiles of a picker, such as that of banks, and the height beyond which its list scrolls. */
export function tileGrid({deviceWidth, isPad}: {deviceWidth: number; isPad: boolean}, tabletColumns = TABLET_COLUMNS) {
  const sideFor = (columns: number) => (deviceWidth - TILE_GAP * (columns + 1)) / columns;
  const withoutGaps = Math.floor(deviceWidth / USUAL_SIDE);
  const fitting = sideFor(withoutGaps) < USUAL_SIDE ? withoutGaps - 1 : withoutGaps;
  const columns = isPad ? tabletColumns : Math.max(FEWEST_COLUMNS, fitting);
  const side = sideFor(columns);
  return {columns, side, maxHeight: isPad ? 2 * side + 60 : 3 * (side + TILE_GAP) + TILE_GAP};
}
