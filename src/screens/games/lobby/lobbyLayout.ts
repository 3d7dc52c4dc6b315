import type {DeviceInfo} from '@/core/basics/deviceInfo';
import type {LobbyPage} from './lobbyPages';

type Device = typeof DeviceInfo;

export const PLAYING_BAR_HEIGHT = 34;
export const INFO_ROW_HEIGHT = 50;
export const LINE_HEIGHT = 2;
export const STRIP_HEIGHT = 35;
export const TILE_GAP = 8;
export const SECTION_BAR = {top: 15, height: 23};
/** So many favourites are drawn big. */
export const BIG_FAVOURITES = 3;

/** Keeps the last row clear of the tab bar. */
const FOOT = 80;

/** Numbered as the games pack numbers its sets of pictures. */
export const TILE_KIND = {game: 0, favourite: 1, recent: 2} as const;
export type TileKind = (typeof TILE_KIND)[keyof typeof TILE_KIND];

/** Heights are shares of the tile's width. */
const TILES = [
  {columns: 3, padColumns: 6, height: 100 / 117, band: 20 / 117, hot: 28 / 117, point: 24},
  {columns: 3, padColumns: 3, height: 128 / 117, band: 25 / 117, hot: 28 / 117, point: 24},
  {columns: 4, padColumns: 6, height: 1, band: 18 / 86, hot: 24 / 86, point: 20},
] as const;

const columnsOf = (kind: TileKind, {isPad}: Device) => (isPad ? TILES[kind].padColumns : TILES[kind].columns);

export function tileSize(kind: TileKind, device: Device) {
  const {height, band, hot, point} = TILES[kind];
  const columns = columnsOf(kind, device);
  const width = (device.deviceWidth - 6 * (columns + 1) - 2 * (columns - 1)) / columns;
  return {width, height: width * height, band: width * band, hot: width * hot, point};
}

export function newsTileSize({deviceWidth, isPad}: Device) {
  const width = (deviceWidth - 45) / 2;
  return {width, height: width * (isPad ? 15 / 46 : 9 / 13)};
}

/** The room for so many tiles, with a little to spare. */
function rowsHeight(count: number, kind: TileKind, device: Device) {
  const columns = columnsOf(kind, device);
  const width = (device.deviceWidth - 6 * (columns + 1)) / columns;
  return Math.ceil(count / columns) * (width * TILES[kind].height + TILE_GAP);
}

function contentHeight(page: LobbyPage, count: number, device: Device) {
  if (page === 'news') return Math.ceil(count / 2) * (newsTileSize(device).height + TILE_GAP) + 20;
  if (page !== 'favourites') return rowsHeight(count, TILE_KIND.game, device);
  const big = rowsHeight(BIG_FAVOURITES, TILE_KIND.favourite, device);
  if (count <= BIG_FAVOURITES) return big;
  return big + SECTION_BAR.top + SECTION_BAR.height + rowsHeight(count - BIG_FAVOURITES, TILE_KIND.recent, device);
}

function creditEstimate(page: LobbyPage, count: number, {deviceWidth, isPad}: Device) {
  if (page === 'news') return 140 * count;
  const cellFor = (perRow: number) => (deviceWidth - 10 * (perRow + 1)) / perRow;
  const withoutGaps = Math.floor(deviceWidth / 80);
  const perRow = isPad ? 8 : Math.max(4, cellFor(withoutGaps) < 80 ? withoutGaps - 1 : withoutGaps);
  return Math.ceil(count / perRow) * (cellFor(perRow) + 25);
}

/** Even a short page is high enough for the head to be scrolled away. */
function atLeastAScreen(content: number, {deviceHeight, navH, deviceOS}: Device) {
  if (content > deviceHeight - navH - FOOT) return content + FOOT;
  return deviceOS === 'ios' ? deviceHeight - navH + 48 : deviceHeight - Math.min(68, navH);
}

export type LobbyLayout = {
  bannerHeight: (device: Device) => number;
  /** Of a page with so many tiles. */
  getScrollH: (page: LobbyPage, count: number, device: Device) => number;
  /** Added to the head's height: the offset from which the strip is pinned. A new page begins one point further. */
  pinsAt: number;
};

const BANNER_SHARE = 0.42;

export const CASH_LAYOUT: LobbyLayout = {
  bannerHeight: ({deviceWidth, isPad}) => deviceWidth * (isPad ? 5 / 12 : BANNER_SHARE),
  getScrollH: (page, count, device) => atLeastAScreen(contentHeight(page, count, device), device),
  pinsAt: -1,
};

export const CREDIT_LAYOUT: LobbyLayout = {
  bannerHeight: ({deviceWidth}) => deviceWidth * BANNER_SHARE,
  // The estimate alone would cut off the last tiles of a long list.
  getScrollH: (page, count, device) =>
    atLeastAScreen(Math.max(creditEstimate(page, count, device), contentHeight(page, count, device)), device),
  pinsAt: 0,
};

export const headHeight = (bannerHeight: number, isPlaying: boolean) =>
  bannerHeight + INFO_ROW_HEIGHT + LINE_HEIGHT + STRIP_HEIGHT + (isPlaying ? PLAYING_BAR_HEIGHT : 0);
