import type {NavState} from '@/core/navigation/navState';
import {mainStack, NavUtil} from '@/core/navigation/navUtil';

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

/** At its usual place the button would hide the newest messages, or on a small phone the corner of a code to scan. */
export const isButtonRaised = (nav: NavState) => ['chatRoom', 'qrcode', 'mucCode'].includes(NavUtil.getCurrentNav(nav));
