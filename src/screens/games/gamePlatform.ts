import type {Sparse} from '@/core/store/userRecord';

export const PLATFORM_TYPE = {slots: 0, lottery: 1, live: 2, sports: 3} as const;

/** The `Status` of a platform that cannot be entered. */
export const CLOSED = {maintenance: 2, comingSoon: 3} as const;

/** The `PlatformStatus` of the platform in which the user's credit sits. */
export const PLAYING = 1;

export type GamePlatform = {PlatformCode: string; PlatformId: number; Name: string} & Sparse<{
  LogoUrl: string;
  BigLogoUrl: string;
  PlatformStatus: number;
  Status: number;
  PlatformType: number;
  PlatformCategory: number;
  /** Above 0 the platform takes chips too. */
  PaymentType: number;
  IsGame: boolean;
  IsHot: boolean;
  Sort: number;
  id: string | number;
}>;

/** The platform that holds the user's credit, and in which currency where that is known. */
export type OpenGame = GamePlatform & {Currency?: string | null};

type Seat = {PlatformCode?: string | null; Currency?: string | null};

/** Whether it is the same platform in the same currency. The credit area names none. */
export const isSameSeat = (open: Seat | null, other: Seat) =>
  open?.PlatformCode === other.PlatformCode && (open?.Currency ?? '') === (other.Currency ?? '');

/** Two platforms of one provider, which the cash lobby shows as the one tile of the first. */
export const PT = {tile: 'PTH', hidden: 'PTS'} as const;

/** Whether the tile of this code leads to that platform. */
export const standsFor = (tile: string, platform: string | undefined) =>
  tile === platform || (tile === PT.tile && platform === PT.hidden);

export const isClosed = ({Status}: GamePlatform) => Status === CLOSED.maintenance || Status === CLOSED.comingSoon;

/** Maintenance is not told to a user who still has credit in there. */
export const showsMaintenance = ({Status, PlatformStatus}: GamePlatform) =>
  Status === CLOSED.maintenance && PlatformStatus !== PLAYING;
