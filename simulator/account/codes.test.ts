/*
 * Tests the one-time codes and the sliding puzzle that guards repeated requests. Some tests call
 * `sendCode`, `checkCode` and `spendCode` directly, others send a request through the handler in
 * `codesArea`. Results are compared as short tuples of a code and optional data, and each test
 * makes its own `World`, so no sent codes carry over.
 */
import {createHash} from 'node:crypto';
import {gapOf} from '../../src/components/slideverify/puzzleGeometry';
import {Refusal, type Fields} from '../area';
import {World} from '../world';
import {checkCode, codesArea, sendCode, sentCodesOf, spendCode} from './codes';
import {demandPuzzle} from './puzzles';

const CONTACT = '60-123456';
const REQUEST = {AreaCode: '60', PhoneNo: '0123456', SendId: 'AbCd'};

/**
 * A step that returns gives S100 and a `Refusal` gives its code. Any other error is thrown on, so
 * that a crash cannot pass for a refusal.
 */
function outcomeOf(step: () => unknown): [code: string, data?: unknown] {
  try {
    step();
    return ['S100'];
  } catch (error) {
    if (!(error instanceof Refusal)) throw error;
    return error.data === undefined ? [error.code] : [error.code, error.data];
  }
}

function ask(world: World, more: Fields = {}) {
  const call = {world, origin: '', url: new URL('http://x'), headers: {}, files: [], body: {...REQUEST, ...more}};
  return outcomeOf(() => codesArea.api?.OtpApi?.['/OTP/ForgetPwSendSms']?.answer(call));
}

function solutionOf([, puzzle]: ReturnType<typeof ask>) {
  const {Token, Number} = puzzle as {Token: string; Number: number};
  // `gapOf` is asked for one more than the number in the challenge. The signature covers token,
  // number and distance joined in that order, so changing one of them breaks it.
  const Distance = gapOf(Number + 1).x;
  return {Token, Number, Distance, Sign: createHash('md5').update(`${Token}${Number}${Distance}`).digest('hex')};
}

test('a code is good for its own purpose, contact and tag, until it is spent', () => {
  const world = new World();
  const proof = {...sendCode(world, 'register', CONTACT, 'AbCd')};
  // Each entry spoils one field. The lookup then finds no code at all, so the answer is E279 and
  // no try is used up; the tag is case-sensitive.
  const others = [{purpose: 'forgetUid'}, {contact: '60-654321'}, {SendId: 'ABCD'}] as const;
  for (const other of others) expect(outcomeOf(() => checkCode(world, {...proof, ...other}))).toEqual(['E279']);
  const steps = [checkCode, spendCode, checkCode].map((step) => outcomeOf(() => step(world, proof)));
  expect(steps).toEqual([['S100'], ['S100'], ['E279']]);
});

test('five wrong guesses void a code', () => {
  const world = new World();
  const proof = {...sendCode(world, 'register', 'a@b.co', 'AbCd')};
  // Codes have six digits, so an empty guess is wrong. Five of them bring the tries from 5 to 0,
  // and then even the right code is refused.
  const guesses = ['', '', '', '', '', proof.code].map((code) => outcomeOf(() => checkCode(world, {...proof, code})));
  expect(guesses).toEqual([['E202', 4], ['E202', 3], ['E202', 2], ['E202', 1], ['E202', 0], ['E280']]);
});

test('a repeated request meets the puzzle, and the sixth is too frequent', () => {
  const world = new World();
  expect(ask(world)).toEqual(['S100']);
  // The first request passed without a puzzle, so these four rounds bring the total to five codes.
  // The spoilt signature is refused without using up the challenge, as the right solution still
  // passes after it.
  for (let sent = 1; sent < 5; sent++) {
    const solution = solutionOf(ask(world));
    expect(ask(world, {...solution, Sign: '0'.repeat(32)})).toEqual(['E283']);
    expect(ask(world, solution)).toEqual(['S100']);
  }
  expect([ask(world), sentCodesOf(world).length]).toEqual([['E282'], 5]);
});

test('the app and the platform agree on the gap of every picture, and a solution serves once', () => {
  const seen = new Set<number>();
  // Pictures come up by chance, so fresh worlds are made until 22 different numbers have been
  // seen. `demandPuzzle` is needed because a first request would otherwise get its code straight
  // away.
  while (seen.size < 22) {
    const world = new World();
    demandPuzzle(world);
    const solution = solutionOf(ask(world));
    expect([ask(world, solution), ask(world, solution)]).toEqual([['S100'], ['E283']]);
    seen.add(solution.Number);
  }
});
