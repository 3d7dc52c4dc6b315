import assert from 'node:assert/strict';
import type {Page} from 'playwright-core';
import {sentCodesOf} from '../../simulator/account/codes';
import {puzzlesOf} from '../../simulator/account/puzzles';
import type {Simulator} from '../../simulator/server';
import {button} from './find';
import {centreOf, drag, type Pointer} from './gestures';
import {press} from './watch';

const PICTURE_WIDTH = 290;
/** How far the piece lies from the left edge of the slider's button. */
const PIECE_MARGIN = 8;

export const sendButton = (page: Page) => button(page, 'Send');
export const phoneField = (page: Page) => page.getByRole('textbox', {name: 'Please enter mobile number'});
export const codeField = (page: Page) => page.getByRole('textbox', {name: 'Please enter OTP'});
const puzzleDialog = (page: Page) => page.getByRole('dialog', {name: 'Please complete security below'});
export const freeSlider = (page: Page) => puzzleDialog(page).getByRole('slider', {disabled: false});

/** Waits until the screen says that a code is sent, and reads the message that bears the tag on the screen. */
export async function readCode(page: Page, server: Simulator) {
  await page.getByRole('button', {name: /^Resend\(\d+\)$/}).waitFor();
  const message = sentCodesOf(server.world).at(-1);
  assert.ok(message, 'No code was sent');
  if (message.SendId) await page.getByText(`${message.SendId} -`).waitFor();
  return message;
}

/** Asks for a code and types it in. */
export async function enterCode(page: Page, server: Simulator) {
  await press(sendButton(page));
  const message = await readCode(page, server);
  await codeField(page).fill(message.code);
  return message;
}

/** Where the slider must be let go, from where it starts, for the puzzle that shows. */
export async function distanceToGap(page: Page, server: Simulator) {
  const track = await freeSlider(page).locator('..').boundingBox();
  const puzzle = [...puzzlesOf(server.world).unsolved.values()].at(-1);
  assert.ok(track && puzzle, 'No puzzle shows');
  return (puzzle.gap * track.width) / PICTURE_WIDTH - PIECE_MARGIN;
}

export async function dragSlider(page: Page, distance: number, pointer?: Pointer) {
  await drag(page, await centreOf(freeSlider(page)), {dx: distance, steps: 4, pointer});
}

export const solvePuzzle = async (page: Page, server: Simulator, pointer?: Pointer) =>
  dragSlider(page, await distanceToGap(page, server), pointer);

/** Another six digits. */
export const wrongCode = (code: string) => code.slice(0, -1) + ((Number(code.at(-1)) + 1) % 10);
