import type {NavRoute, NavState} from './navState';
import {mainStack, NavUtil} from './navUtil';
import type {PageName} from './pages';

export const HOME_BUTTON = {size: 55, left: 30, bottom: 100} as const;

/** A finger that is meant for a form's last button must not meet this one. */
const FINGER_ROOM = 10;

/** What a page leaves free at its end, so that whatever lies under the button can be scrolled out from there. */
export const END_ROOM = HOME_BUTTON.bottom + HOME_BUTTON.size + FINGER_ROOM;

const LONGEST_PRESS_MOVE = 10;

/** Games and opened red packets have their own way out, and nobody can scan a code that lies under the button. */
const WITHOUT_BUTTON: PageName[] = ['game', 'redReceive', 'qrcode', 'mucCode'];

/** Whether a page that was opened from the cash tab set shows, and needs the button. */
export function handleSubPageCheck(nav: NavState) {
  const stack = mainStack(nav);
  return stack.length > 1 && stack[0]?.routeName === 'tab' && !WITHOUT_BUTTON.includes(NavUtil.getCurrentNav(nav));
}

/** In a chat the newest line lies where the button usually waits. */
export const waitsBelowBar = (nav: NavState) => NavUtil.getCurrentNav(nav) === 'chatRoom';

/** Whether the button may lie on the end of this page. `lowest` is the first of the main stack. */
export const needsEndRoom = (page: NavRoute, lowest: NavRoute | undefined) =>
  lowest?.routeName === 'tab' && page !== lowest && ![...WITHOUT_BUTTON, 'chatRoom'].includes(page.routeName);

export const isDrag = (dx: number, dy: number) => Math.max(Math.abs(dx), Math.abs(dy)) > LONGEST_PRESS_MOVE;

/** How far the button may be moved from its place and still lie on the screen, below the navigation bar. */
export function dragRanges(width: number, height: number, navH: number) {
  const {size, left, bottom} = HOME_BUTTON;
  // An animated range must ascend even in a window that is too small for the button.
  return {x: [-left, Math.max(width - left - size, 0)], y: [Math.min(bottom + size - height + navH, 0), bottom]};
}

/** How far from its usual place it waits in a chat, where a notice may stand under the bar. */
export function shiftBelowBar(ranges: ReturnType<typeof dragRanges>) {
  const [, right = 0] = ranges.x;
  const [top = 0] = ranges.y;
  return {x: right - 5, y: top + 60};
}
