import type {ImageRequireSource, ImageURISource} from 'react-native';
import type {GameOpenMethod} from '@/core/store/serverConfig';
import {files} from '@/platform/storage/files';
import {IMAGES} from './images';
import {doubleDensity, PACK_FOLDERS, packImage} from './packImages';

type PlatformCode = string | null | undefined;

/** Platforms that show another platform's pictures. */
const SHARED_PICTURES = new Map([
  ['GDTHB', 'GD'],
  ['BGTHB', 'BG'],
  ['H5S', 'LUCKY'],
  ['L365', 'LUCKY'],
  ['HRB2', 'HRB'],
]);

type Shelf = {folder: string; prefix: string};

const RECENT = {folder: 'recent_normal', prefix: 'RN_'};
/** By kind of tile: the lobby's, a favourite, a recently played one. */
const TILES: {normal: Shelf; grey: Shelf}[] = [
  {normal: {folder: 'game_normal', prefix: 'N_'}, grey: {folder: 'game_gray', prefix: 'G_'}},
  {normal: {folder: 'favour_normal', prefix: 'FN_'}, grey: {folder: 'favour_gray', prefix: 'FG_'}},
  {normal: RECENT, grey: {folder: 'recent_gray', prefix: 'RG_'}},
];
/** The tile of the platform chooser, which is never grey and tells the two PT platforms apart. */
const CHOOSER_KIND = 3;

const MAINTENANCE_FILE = doubleDensity('vq_maintain');

const platformPicture = ({folder, prefix}: Shelf, code: PlatformCode) =>
  code ? packImage('games', folder, doubleDensity(prefix + (SHARED_PICTURES.get(code) ?? code))) : undefined;

/** The pictures of the game platforms. */
export const GameAssets = {
  /** A platform's tile; grey for any state but 0. */
  getGames(state: number, code: PlatformCode, kind = 0) {
    if (kind === CHOOSER_KIND) return platformPicture(RECENT, code === 'PTH' ? 'PTL' : code);
    const tile = TILES[kind];
    return tile && platformPicture(state === 0 ? tile.normal : tile.grey, code);
  },

  getGameIcon: (code: PlatformCode) => platformPicture({folder: 'game_icon', prefix: 'I_'}, code),

  getGameNav: (code: PlatformCode) => platformPicture({folder: 'game_nav', prefix: 'N_'}, code),

  getPTGame: (code: PlatformCode) => platformPicture({folder: 'game_pt', prefix: 'B_'}, code),

  getHotIcon: (normal = true) => packImage('games', normal ? 'favour_hot.png' : 'favour_hot_gray.png'),

  getPointIcon: (normal = true) => packImage('games', doubleDensity(normal ? 'point' : 'point_gray')),

  getFavourIcon: () => packImage('games', 'favour.png'),

  getMaintainIcon: () => packImage('games', doubleDensity('matain')),

  getGameRecordIcon: (name: string) => packImage('games', 'record', doubleDensity(name)),

  /** The picture of the maintenance page, which can show before any pack is installed. */
  async getPlatformMaintainIcon(): Promise<ImageRequireSource | ImageURISource> {
    const entries = await files.list(PACK_FOLDERS.games).catch((): string[] => []);
    const isInPack = entries.some((entry) => entry.includes(MAINTENANCE_FILE));
    return (isInPack && packImage('games', MAINTENANCE_FILE)) || IMAGES.vq_maintain;
  },

  /** The ways in which a platform opens. Of several entries that fit, the last holds. */
  getGameMethod(code: string, deviceType: number, currency: string, list?: readonly GameOpenMethod[] | null): string[] {
    const fitting = list?.filter(
      (entry) => entry.PlatfromCode === code && entry.DeviceType === deviceType && entry.Currency === currency,
    );
    return fitting?.at(-1)?.OpenMethod ?? [];
  },
};
