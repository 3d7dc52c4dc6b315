import {APP_CONSTANTS} from '@/core/config/constants';
import {INPUT_PATTERNS} from '@/core/config/patterns';
import {UserType} from '@/core/config/userTypes';
import type {Sparse} from '@/core/store/userRecord';
import type {TextKey} from '@/i18n';
import {CLOSED, PT, showsMaintenance, standsFor, type GamePlatform, type OpenGame} from '../gamePlatform';

export type Banner = Sparse<{PicName: string; PicLink: string; JumpType: number; GamePlatformCode: string}>;
export type NewsItem = Sparse<{Logo: string; Url: string}>;

const ONLOOKERS: number[] = [UserType.CREDIT_MEMBER, UserType.CASH_AGENT, UserType.CASH_MEMBER];
const JUMP_TO_RED_PACKET = 1;
const SHORTEST_PACKET_CODE = 6;

export const mayPlay = (userType: number) => !ONLOOKERS.includes(userType);

export const isLink = (link: string | null | undefined): link is string =>
  typeof link === 'string' && link !== '' && link !== '*';

export const withoutHiddenPt = (list: readonly GamePlatform[]) =>
  list.filter(({PlatformCode}) => PlatformCode !== PT.hidden);

type Entry = {step: 'enter'; platform: GamePlatform} | {step: 'choosePt'} | {step: 'quitOtherFirst'};

/** Where a tile of the cash lobby leads. The user's credit can be in one platform only, in one currency. */
export function entryOf(tile: GamePlatform, open: OpenGame | undefined, currency: string): Entry {
  const isPt = tile.PlatformCode === PT.tile;
  if (!open) return isPt ? {step: 'choosePt'} : {step: 'enter', platform: tile};
  if (open.Currency !== currency || !standsFor(tile.PlatformCode, open.PlatformCode)) return {step: 'quitOtherFirst'};
  return {step: 'enter', platform: isPt ? {...tile, ...open} : tile};
}

type BannerStep =
  | {step: 'platform'; platform: GamePlatform}
  | {step: 'alert'; title: TextKey}
  | {step: 'page'; url: string}
  | {step: 'redPacket'; code: string};

const isPacketCode = (code: string) =>
  code.length >= SHORTEST_PACKET_CODE &&
  code.length <= APP_CONSTANTS.ANGPAO_CODE_LENGTH_MAX &&
  INPUT_PATTERNS.uid1.test(code);

/** Where a banner of the cash lobby leads, if anywhere. */
export function bannerStep(banner: Banner, list: readonly GamePlatform[]): BannerStep | undefined {
  const {GamePlatformCode, PicLink, JumpType} = banner;
  if (GamePlatformCode) {
    const platform = withoutHiddenPt(list).find(({PlatformCode}) => standsFor(PlatformCode, GamePlatformCode));
    if (!platform) return undefined;
    if (showsMaintenance(platform)) return {step: 'alert', title: 'page.Common_Maintain'};
    if (platform.Status === CLOSED.comingSoon) return {step: 'alert', title: 'page.Game_Coming'};
    return {step: 'platform', platform};
  }
  if (!isLink(PicLink)) return undefined;
  if (JumpType !== JUMP_TO_RED_PACKET) return {step: 'page', url: PicLink};
  const code = PicLink.slice(PicLink.lastIndexOf('/') + 1);
  return isPacketCode(code) ? {step: 'redPacket', code} : {step: 'alert', title: 'http.E100'};
}

export type ListAnswer = GamePlatform[] | Sparse<{MaxId: number; Data: GamePlatform[]}> | null;

/** The server sends the list as it is, or with the id above which the next request need only ask for changes. */
export const readListAnswer = (answer: ListAnswer) =>
  Array.isArray(answer) ? {MaxId: 0, Data: answer} : {MaxId: answer?.MaxId ?? 0, Data: answer?.Data ?? []};

/** A changed platform keeps its place; a new one comes last. */
export const withChanges = (list: readonly GamePlatform[], changes: readonly GamePlatform[]) => [
  ...new Map([...list, ...changes].map((platform) => [platform.PlatformCode, platform])).values(),
];
