import {createHash, randomInt, randomUUID} from 'node:crypto';
import {refuse} from '../area';
import {areaState, type World} from '../world';

export type Solution = {Token?: string; Number?: number; Distance?: number; Sign?: string};

/** Where the gap lies in each picture, counted from 0. Not taken from the app, so that the two can disagree. */
const GAP_PLACES = [
  94, 94, 94, 94, 168, 168, 168, 168, 142, 142, 142, 202, 202, 202, 145, 145, 145, 145, 227, 227, 227, 227,
];

type Puzzles = {
  /** The unsolved puzzle of each contact, the newest last. */
  unsolved: Map<string, {Token: string; Number: number; gap: number}>;
  /** Failed slides on one picture, pictures until the lockout, and its seconds. */
  limits: {ErrorCount: number; RefreshesCount: number; CountDown: number};
  /** The next request for a code meets the puzzle, whoever makes it. */
  isDemanded: boolean;
};

export const puzzlesOf = areaState<Puzzles>(() => ({
  unsolved: new Map(),
  limits: {ErrorCount: 3, RefreshesCount: 3, CountDown: 5},
  isDemanded: false,
}));

/** For tests: the next request for a code meets the puzzle. */
export function demandPuzzle(world: World, limits: Partial<Puzzles['limits']> = {}) {
  const puzzles = puzzlesOf(world);
  puzzles.isDemanded = true;
  Object.assign(puzzles.limits, limits);
}

/** Answers with a new puzzle, which replaces the contact's last. */
export function challenge(world: World, contact: string): never {
  const puzzles = puzzlesOf(world);
  const Number = randomInt(GAP_PLACES.length);
  const Token = randomUUID();
  puzzles.isDemanded = false;
  puzzles.unsolved.delete(contact);
  puzzles.unsolved.set(contact, {Token, Number, gap: GAP_PLACES[Number] ?? 0});
  refuse('E281', {Number, Token, ...puzzles.limits});
}

/** Returns only if the request may have its code: it solves the contact's puzzle, or none is due. */
export function passPuzzle(world: World, contact: string, given: Solution, isSuspect: boolean) {
  const {unsolved, isDemanded} = puzzlesOf(world);
  const puzzle = unsolved.get(contact);
  if (given.Token === undefined) return puzzle || isDemanded || isSuspect ? challenge(world, contact) : undefined;
  if (!puzzle) refuse('E283');
  const {Token, Number, gap} = puzzle;
  const Sign = createHash('md5').update([Token, Number, gap].join('')).digest('hex');
  if (given.Token !== Token || given.Number !== Number || given.Distance !== gap || given.Sign !== Sign) refuse('E283');
  unsolved.delete(contact);
}
