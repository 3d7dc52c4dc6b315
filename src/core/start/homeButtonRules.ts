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

/** Where the button waits until it is dragged. */
export type WaitingPlace = 'usual' | 'raised' | 'corner';

/** At its usual place the button would hide the newest messages, or on a small phone the corner of a code to scan. */
const WAITING_PLACES: Partial<Record<PageName, WaitingPlace>> = {
  chatRoom: 'raised',
  qrcode: 'corner',
  mucCode: 'corner',
};

export const waitingPlace = (nav: NavState) => WAITING_PLACES[NavUtil.getCurrentNav(nav)] ?? 'usual';

/** Below the chat's navigation bar there may be a banner. */
const BANNER_ROOM = 60;
const CORNER_MARGIN = 5;

export function shiftTo(place: WaitingPlace, ranges: ReturnType<typeof dragRanges>) {
  const [, right = 0] = ranges.x;
  const [top = 0] = ranges.y;
  if (place === 'corner') return {x: right - CORNER_MARGIN, y: top + CORNER_MARGIN};
  return {x: 0, y: place === 'raised' ? top + BANNER_ROOM : 0};
}
