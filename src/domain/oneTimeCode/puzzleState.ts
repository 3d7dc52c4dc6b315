import {md5} from '@/core/basics/dataCipher';
import {Channel, type ByChannel, type ChannelIndex} from './codeRules';

/** What the server sends in place of a code when it wants the puzzle solved first. */
export type SlideChallenge = {
  /** The picture, counted from 0. */
  Number: number;
  Token: string;
  /** Failed slides allowed on this puzzle. */
  ErrorCount: number;
  /** From this many puzzles on, each comes with the lockout. */
  RefreshesCount: number;
  /** The lockout in seconds. */
  CountDown: number;
};

type Counters = {slidesLeft: number; received: number; isLockoutDue: boolean};

export type PuzzleState = {
  /** The puzzle that shows. */
  challenge?: SlideChallenge;
  /** Raising it starts the puzzle over. */
  verifyStatus: number;
  /** They outlast the dialog: closing it must not be a way around the lockout. */
  counters: ByChannel<Counters>;
};

const UNTOUCHED: Counters = {slidesLeft: -1, received: 0, isLockoutDue: false};
export const NO_PUZZLE: PuzzleState = {verifyStatus: 0, counters: [UNTOUCHED, UNTOUCHED]};

export const withChannel = <Value>(pair: ByChannel<Value>, channel: ChannelIndex, value: Value): ByChannel<Value> =>
  channel === Channel.PHONE ? [value, pair[Channel.EMAIL]] : [pair[Channel.PHONE], value];

export function challenged(puzzle: PuzzleState, channel: ChannelIndex, challenge: SlideChallenge): PuzzleState {
  const received = puzzle.counters[channel].received + 1;
  const own = {slidesLeft: challenge.ErrorCount, received, isLockoutDue: received >= challenge.RefreshesCount};
  return {...startedOver(puzzle), challenge, counters: withChannel(puzzle.counters, channel, own)};
}

export function missed(puzzle: PuzzleState, channel: ChannelIndex): PuzzleState {
  const own = puzzle.counters[channel];
  const slidesLeft = Math.max(own.slidesLeft - 1, 0);
  return {...puzzle, counters: withChannel(puzzle.counters, channel, {...own, slidesLeft})};
}

export const startedOver = (puzzle: PuzzleState): PuzzleState => ({...puzzle, verifyStatus: puzzle.verifyStatus + 1});

export const closed = (puzzle: PuzzleState): PuzzleState => ({...puzzle, challenge: undefined});

/** What the repeated request carries behind its own fields. */
export const solution = ({Token, Number}: SlideChallenge, Distance: number) => ({
  Token,
  Number,
  Distance,
  Sign: md5(`${Token}${Number}${Distance}`),
});
