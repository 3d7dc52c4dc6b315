import {UNKNOWN} from '@/components/money/amountTexts';
import {NumberUtil} from '@/components/money/numberUtil';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import type {Amount, Sparse} from '@/core/store/userRecord';

const OPEN_METHOD = {byAddress: 1, byApp: 2} as const;

type AppLinks = Sparse<{
  IOSUrlScheme: Sparse<{Scheme: string; URL: string}>;
  AndRoidUrlScheme: Sparse<{Package: string; Scheme: string; URL: string}>;
}>;

type Turnover = Sparse<{BetAmount: Amount}>;

/** What the server tells of one platform for one user: their funds, its terms, and how its game opens. */
export type PlatformOffer = AppLinks &
  Sparse<{
    Balance: Amount;
    RewardBalance: Amount;
    IsReward: boolean;
    /** 1 while the user's credit is in the platform. */
    Status: number;
    PlatformStatus: number;
    /** The platform plays from the wallet itself, so no amount goes in. */
    isSingleWallet: boolean;
    ConversionFormula: string;
    RewardPercentage: string | number;
    /** A fraction. */
    OriginalRewardPercentage: number;
    TodayBet: Turnover;
    YesterDayBet: Turnover;
    /** `TipsContent` must be agreed to. */
    IsShowTips: boolean;
    TipsContent: string;
    OpenMethod: number;
    IosBrowse: number;
    AndroidBrowse: number;
    ViewingMethod: number;
    Maximize: boolean;
    Countdown: number;
  }>;

/** The game's address, or the links into the platform's app. */
export type LoginAnswer = string | AppLinks | null;

/** How money converts into the platform's points, as "1 : 10". */
export function getPTS(formula: string | null | undefined) {
  const sides = formula?.split('=').map((side) => parseFloat(side));
  return sides?.length === 2 ? sides.join(' : ') : UNKNOWN;
}

export const turnoverText = (turnover: Turnover | null | undefined) =>
  String(Number(turnover?.BetAmount ?? 0) === 0 ? UNKNOWN : turnover?.BetAmount);

export const formerRate = ({OriginalRewardPercentage: fraction}: PlatformOffer) =>
  fraction ? NumberUtil.multiplicationUtil(fraction, 100) : undefined;

const isIos = () => DeviceInfo.deviceOS === 'ios';

/** By which name this phone knows the platform's app, and where it is to be had. */
export function appOf({IOSUrlScheme: ios, AndRoidUrlScheme: android}: PlatformOffer) {
  return isIos() ? {name: ios?.Scheme, downloadUrl: ios?.URL} : {name: android?.Package, downloadUrl: android?.URL};
}

export type Opening = {by: 'gameScreen' | 'browser' | 'app'; address: string};

/** How the game opens after the login, if it does. */
export function openingOf(offer: PlatformOffer, answer: LoginAnswer): Opening | undefined {
  if (typeof answer === 'string') {
    const usesBrowser = (isIos() ? offer.IosBrowse : offer.AndroidBrowse) === 1;
    if (offer.OpenMethod !== OPEN_METHOD.byAddress) return undefined;
    return {by: usesBrowser ? 'browser' : 'gameScreen', address: answer};
  }
  const address = (isIos() ? answer?.IOSUrlScheme : answer?.AndRoidUrlScheme)?.Scheme;
  return address && offer.OpenMethod === OPEN_METHOD.byApp ? {by: 'app', address} : undefined;
}
