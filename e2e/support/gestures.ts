import assert from 'node:assert/strict';
import type {Locator, Page} from 'playwright-core';
import {boxOf} from './find';
import {PATIENCE_MS} from './phone';

type Point = {x: number; y: number};

export const POINTERS = ['mouse', 'finger'] as const;
export type Pointer = (typeof POINTERS)[number];

type Stroke = {steps?: number; /** Before the lift, so that nothing is flung. */ restMs?: number};

/** Puts fingers down, moves each to its place and lifts them. */
export async function touch(page: Page, from: Point[], to: Point[], {steps = 1, restMs = 0}: Stroke = {}) {
  const glass = await page.context().newCDPSession(page);
  await glass.send('Input.dispatchTouchEvent', {type: 'touchStart', touchPoints: from});
  for (let step = 1; step <= steps; step++) {
    const touchPoints = from.map(({x, y}, finger) => {
      const end = to[finger] ?? {x, y};
      return {x: x + ((end.x - x) * step) / steps, y: y + ((end.y - y) * step) / steps};
    });
    await glass.send('Input.dispatchTouchEvent', {type: 'touchMove', touchPoints});
  }
  if (restMs) await page.waitForTimeout(restMs);
  await glass.send('Input.dispatchTouchEvent', {type: 'touchEnd', touchPoints: []});
}

type Drag = Stroke & {dx?: number; dy?: number; pointer?: Pointer};

/** Puts the pointer down, moves it and lifts it. Without a distance that is a tap. */
export async function drag(page: Page, from: Point, {dx = 0, dy = 0, pointer = 'mouse', ...stroke}: Drag) {
  const {steps = dx || dy ? 10 : 0, restMs} = stroke;
  const to = {x: from.x + dx, y: from.y + dy};
  if (pointer === 'finger') return touch(page, [from], [to], {steps, restMs});
  await page.mouse.move(from.x, from.y);
  await page.mouse.down();
  if (steps) await page.mouse.move(to.x, to.y, {steps});
  if (restMs) await page.waitForTimeout(restMs);
  await page.mouse.up();
}

/** Waits until the element has stopped sliding and nothing covers it. */
export async function centreOf(target: Locator): Promise<Point> {
  await target.hover();
  const {x, y, width, height} = await boxOf(target);
  return {x: x + width / 2, y: y + height / 2};
}

/** Turns the mouse wheel over the list until `isThere` says so. */
export async function scrollUntil(page: Page, isThere: () => boolean | Promise<boolean>, step = 400) {
  const deadline = Date.now() + PATIENCE_MS;
  await page.mouse.move(180, 500);
  while (!(await isThere())) {
    assert.ok(Date.now() < deadline, 'Scrolling never got there');
    await page.mouse.wheel(0, step);
    await page.waitForTimeout(50);
  }
}

export const scrollTo = (goal: Locator, step?: number) =>
  scrollUntil(goal.page(), () => goal.evaluateAll(isOnScreen), step);

const isOnScreen = (found: Element[]) =>
  found.map((each) => each.getBoundingClientRect().y).some((y) => y > 0 && y < innerHeight);

/** Turns a picker's wheel, which has the role of a slider, to the entry of this text. */
export async function turnWheel(wheel: Locator, entry: string) {
  await wheel.press('Home');
  for (let left = Number(await wheel.getAttribute('aria-valuemax')); left >= 0; left--) {
    if ((await wheel.getAttribute('aria-valuetext')) === entry) return;
    await wheel.press('ArrowDown');
  }
  assert.fail(`The wheel has no entry "${entry}"`);
}
