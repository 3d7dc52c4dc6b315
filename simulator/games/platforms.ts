/**
 * Holds the fixed catalogue of platforms that the lobby, the login and the game page work from.
 * Short rows give code, name, type and whatever departs from the usual, and `PLATFORMS` fills in
 * the id and the open status.
 */
const Type = {slots: 0, lottery: 1, live: 2, sports: 3};
export const PlatformState = {open: 1, maintenance: 2, comingSoon: 3};

/** How a platform differs from one that opens upright in the app's web view. */
type Traits = {
  Status?: number;
  IsHot?: boolean;
  /** The user's chips go in with the cash. */
  takesChips?: boolean;
  /**
   * Stakes and wins go straight to the user's cash, so login brings in no amount.
   */
  isSingleWallet?: boolean;
  /** It takes whole amounts only. */
  isWhole?: boolean;
  /**
   * The one currency in which it is offered; without it, all.
   */
  onlyIn?: string;
  terms?: string;
  /**
   * With 'app' but no `app` below, login gives the web address in place of an app link.
   */
  opensIn?: 'browser' | 'app';
  /** The package and scheme of an app that must be installed first. */
  app?: string;
  ViewingMethod?: number;
  Maximize?: boolean;
  ConversionFormula?: string;
};

export type Platform = Traits & {PlatformId: number; PlatformCode: string; Name: string; PlatformType: number};

const TERMS = 'This platform is run by another company. Its own rules decide every round, and its results are final.';

/**
 * The order sets the ids: PG is 1 and GD 18. A row put in between would shift all that follow.
 */
const ROWS: [code: string, name: string, type: number, traits?: Traits][] = [
  ['PG', 'PG', Type.slots, {IsHot: true}],
  ['AG', 'AG', Type.live, {IsHot: true, ViewingMethod: 0}],
  ['IBC', 'IBC', Type.sports, {terms: TERMS}],
  ['PTH', 'PT Live', Type.live],
  ['PTS', 'PT Slots', Type.slots],
  ['SPADE', 'SPADE', Type.slots, {takesChips: true, IsHot: true}],
  ['EKO', 'EKO', Type.lottery],
  ['MEGA', 'MEGA', Type.slots, {opensIn: 'app', app: 'test.simulator.mega'}],
  ['BG', 'BG', Type.live, {isSingleWallet: true}],
  ['SBO', 'SBO', Type.sports, {opensIn: 'browser'}],
  ['ACE', 'ACE', Type.slots, {takesChips: true, ConversionFormula: '1.00=10.00'}],
  ['LUCKY', 'LUCKY', Type.slots, {opensIn: 'app'}],
  ['SPX', 'SPX', Type.slots, {Maximize: true}],
  ['POK', 'POK', Type.live, {ViewingMethod: 1}],
  ['9K', '9K', Type.lottery, {isWhole: true, onlyIn: 'MYR'}],
  ['ESP', 'ESP', Type.sports],
  ['HRB', 'HRB', Type.slots],
  ['GD', 'GD', Type.live, {Status: PlatformState.maintenance}],
  ['IGK', 'IGK', Type.sports, {Status: PlatformState.comingSoon}],
];

/**
 * The traits come last so that a row's own status replaces the open one.
 */
export const PLATFORMS: Platform[] = ROWS.map(([PlatformCode, Name, PlatformType, traits], index) => ({
  PlatformId: index + 1,
  PlatformCode,
  Name,
  PlatformType,
  Status: PlatformState.open,
  ...traits,
}));

/**
 * A platform without `onlyIn` takes the asked currency as its default and so always matches.
 */
export const platformsIn = (currency: string) => PLATFORMS.filter(({onlyIn = currency}) => onlyIn === currency);
