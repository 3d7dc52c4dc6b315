import {files} from '@/platform/storage/files';

export type ImageAddress = {uri: string};

/** Where each asset pack's files lie below the document folder. */
export const PACK_FOLDERS = {
  brand: 'brand/brand',
  avatar: 'avatar/avatar',
  games: 'Halvex3/games',
  redpacket: 'redpacket/redpacket',
  verify: 'verify/verify',
  bank: 'bank/bank',
} as const;

export type PackName = keyof typeof PACK_FOLDERS;

const LEAVES_FOLDER = /[/\\]|\.\.|%(2e|2f|5c)/i;

/**
 * A picture of an asset pack, as in `packImage('games', 'game_icon', 'I_PG@2x.png')`. File names are made of the
 * server's texts, so each step of the path is checked: one that could lead out of its folder gives no picture.
 */
export function packImage(pack: PackName, ...steps: string[]): ImageAddress | undefined {
  if (steps.some((step) => LEAVES_FOLDER.test(step))) return undefined;
  return {uri: files.url([PACK_FOLDERS[pack], ...steps].join('/'))};
}

/** The file name of a picture drawn with two pixels a point, as most in the packs are. */
export const doubleDensity = (stem: string) => `${stem}@2x.png`;
