// What differs between the pages of the platforms, and what any of them may tell the app.
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {GAME_LANGUAGE} from '../gameLanguage';

const BLANK_PAGE = 'about:blank';
const HISTORY_CHANGED = 'navigationStateChange';
export const RESUME_MESSAGE = 'GAME_RESUME_MESSAGE';

const WITHOUT_WEB_BACK = ['POK', 'H5S', 'LUCKY', 'SBO'];
/** These put entries of their own between two pages. */
const ENTRIES_A_STEP: Partial<Record<string, number>> = {SPADE: 2, ESP: 3, PTH: 3};
/** The way back from a game of these is as long as the way in was. */
const WITH_TRAIL = ['ACE', 'SPX'];

const HISTORY_SCRIPT = `(function () {
  function tell() { window.ReactNativeWebView.postMessage('${HISTORY_CHANGED}'); }
  ['pushState', 'replaceState'].forEach(function (name) {
    var usual = history[name];
    history[name] = function () { var result = usual.apply(this, arguments); tell(); return result; };
  });
  window.addEventListener('popstate', tell);
})(); true;`;

export function pageRules(code: string, os = DeviceInfo.deviceOS) {
  return {
    hasWebBack: !WITHOUT_WEB_BACK.includes(code),
    entriesAStep: ENTRIES_A_STEP[code] ?? 1,
    keepsTrail: WITH_TRAIL.includes(code),
    allowsFullScreen: os === 'android' && ['IBC', 'EKO'].includes(code),
    /** With it the page reports its own steps, and those that the web view reports are passed over. */
    script: os === 'ios' && code === 'EKO' ? HISTORY_SCRIPT : undefined,
    mayLoad: code === 'PG' ? (address: string) => address !== BLANK_PAGE : undefined,
  };
}

export const gameAddress = (GameUrl: string, code: string) =>
  code === 'EKO' ? `${GameUrl}&language=${GAME_LANGUAGE.login()}` : GameUrl;

type Trail = {
  /** The addresses since the last step back. */
  urlArr: readonly string[];
  /** The page has gone blank, and is being led back to the game. */
  isBlank: boolean;
};

export const NO_TRAIL: Trail = {urlArr: [], isBlank: false};

export function trailAfter(trail: Trail, address: string, game: string): {trail: Trail; goesBack: boolean} {
  if (address === game) return {trail: {...trail, isBlank: false}, goesBack: false};
  if (trail.urlArr.includes(address)) return {trail, goesBack: false};
  const isBlank = trail.isBlank || address === BLANK_PAGE;
  return {trail: {urlArr: [...trail.urlArr, address], isBlank}, goesBack: isBlank};
}

export function readGameMessage(message: string) {
  // The page puts the marker first, and one character between it and the content.
  const contentOf = (marker: string) => (message.includes(marker) ? message.slice(marker.length + 1) : undefined);
  return {
    hasStepped: message === HISTORY_CHANGED,
    endsGame: message === 'GAME_LOGOUT_WEB',
    share: contentOf('SHARE_MESSAGE'),
    copy: contentOf('COPY_MESSAGE'),
  };
}
