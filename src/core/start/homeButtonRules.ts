import type {NavState} from '@/core/navigation/navState';
import {mainStack, NavUtil} from '@/core/navigation/navUtil';
import type {PageName} from '@/core/navigation/pages';

export const HOME_BUTTON = {size: 55, left: 30, bottom: 100} as const;

const LONGEST_PRESS_MOVE = 10;

/** Whether a page that was opened from the cash tab set shows. Games and opened red packets have their own way out. */
export function handleSubPageCheck(nav: NavState) {
  const stack = mainStack(nav);
  return (
    stack.length > 1 && stack[0]?.routeName === 'tab' && !['game', 'redReceive'].includes(NavUtil.getCurrentNav(nav))
  );
}

export const isDrag = (dx: number, dy: number) => Math.max(Math.abs(dx), Math.abs(dy)) > LONGEST_PRESS_MOVE;

/** How far the button may be moved from its place and still lie on the screen, below the navigation bar. */
export function dragRanges(width: number, height: number, navH: number) {
  const {size, left, bottom} = HOME_BUTTON;
  // An animated range must ascend even in a window that is too small for the button.
  return {x: [-left, Math.max(width - left - size, 0)], y: [Math.min(bottom + size - height + navH, 0), bottom]};
}

/** Where the button waits until it is dragged: at the lower left, at the top right, or below what stands there. */
export type WaitingPlace = 'usual' | 'corner' | 'belowCorner';

/**
 * The pages on which it would lie on a button, a field, a figure, a code or a notice at its usual place, on an ordinary
 * phone or a small one. `npm run test:routes` draws every route and tells which is missing here, but for the notices.
 */
const CORNER_PAGES = new Set<PageName>([
  'qrcode',
  'editInfo',
  'realNameMethod',
  'realNameAuthUID',
  'realNameStatus',
  'realNameExamine',
  'transfer',
  'transferResult',
  'transferCurrency',
  'transferStatus',
  'transferQzStatus',
  'transferCurrencyStatus',
  'transferOutUSDT',
  'transferOutStatus',
  // The platform's tips above its button have any length.
  'transferBankPre',
  'transferBankUpload',
  'transferFastStatus',
  'transferQRInStatus',
  'transferScanStatus',
  'transferScanUpload',
  'gamePre',
  'mucCode',
  'mucSel',
  'mucConfirm',
  'mucDelete',
  'mucMuteManage',
  'mucMuteAdd',
  'mucMuteSel',
  'mucManageSel',
  'mucManager',
  'mucPlacardEdit',
  'sendRedPacket',
  'sendRedPacketGroup',
  'redSendStatus',
  'redHistoryDetail',
  'redPacketGroupDetail',
  'redReceiveCode',
]);

/** Those that have a notice, a banner or tabs at their top. */
const HEADED_PAGES = new Set<PageName>(['iconChange', 'transferOut', 'transferBankIn', 'chatRoom', 'redSend']);

export function waitingPlace(nav: NavState): WaitingPlace {
  const page = NavUtil.getCurrentNav(nav);
  if (HEADED_PAGES.has(page)) return 'belowCorner';
  return CORNER_PAGES.has(page) ? 'corner' : 'usual';
}

const CORNER_MARGIN = 5;
const HEAD_ROOM = 110;

export function shiftTo(place: WaitingPlace, ranges: ReturnType<typeof dragRanges>) {
  if (place === 'usual') return {x: 0, y: 0};
  const [, right = 0] = ranges.x;
  const [top = 0] = ranges.y;
  return {x: right - CORNER_MARGIN, y: top + (place === 'corner' ? CORNER_MARGIN : HEAD_ROOM)};
}
