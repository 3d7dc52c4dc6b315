import {msSince} from '@/core/basics/dateUtil';
import {APP_CONSTANTS} from '@/core/config/constants';
import type {ApiPath} from '@/core/network/apiPaths';
import type {Failure} from '@/core/network/callApi';
import {growingPause, noteRefusal, READING_PAUSES} from '@/core/network/growingPause';
import {callWithOrderToken} from '@/core/network/orderToken';
import {showFailure} from '@/core/network/showFailure';
import {Loading} from '@/core/overlay/Loading';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import {DEVICE_EVENTS, onDeviceEvent} from '@/core/store/deviceEvents';
import type {AppDispatch, AppThunk, RootState} from '@/core/store/state';

export type Question = {
  /** Of its answer in the store. */
  key: string;
  api: ApiPath;
  /** As it is at the moment of each question. */
  body?(): string | undefined;
  whenEmpty?: object;
  /** Declared as a method, so that it may name the type of its answer. */
  fill?(answer: object | undefined): AppThunk;
};

export type Watching = {
  /** The screen is of little use before: its first question shows the overlay, and the toast of a failure. */
  isAwaited?: boolean;
  /** Asks again so often, for what no notice tells of. */
  everyMs?: number;
  /** For a screen to which a refusal says more. True: asking again would not help. */
  takesFailure?: (failure: Failure) => boolean;
};

/** A question that the user waits for: he sees the overlay, and the toast of a failure. */
type Press = {
  /** That of the press, whose guard then holds until the end. */
  dispatch?: AppDispatch;
  then?: () => void;
  otherwise?: () => void;
};

type Timer = ReturnType<typeof setTimeout>;

/** Longer than an answer usually takes, so that a figure doesn't flicker whenever it is confirmed. */
const LONGEST_DOUBT_MS = 3000;

/**
 * Keeps the answer to one question true while a screen that shows it is in front. One that is in doubt goes unless it
 * is confirmed soon, and is asked for until it has come.
 */
export class Keeper {
  private watchers = 0;
  private watching: Watching = {};
  private questions = 0;
  /** No answer to a question up to this one is taken any more. */
  private outdated = 0;
  /** The last question before the latest change. Its answer may lack that. */
  private doubtful = -1;
  private askedAt = -Infinity;
  /** When something may last have changed. */
  private changedAt = -Infinity;
  /** Until the next question, which goes out only for a screen in front. None is due once the answer is sure. */
  private wait = Infinity;
  /** In a row. */
  private failures = 0;
  private nextQuestion?: Timer;
  private endOfDoubt?: Timer;
  /** For a screen that is left while it waits for its first answer. */
  private letGo?: () => void;

  constructor(
    private readonly question: Question,
    private dispatch: AppDispatch,
    private readonly getState: () => RootState,
  ) {
    onDeviceEvent(DEVICE_EVENTS.ACCOUNT_CHANGED, this.doubt);
    onDeviceEvent(DEVICE_EVENTS.CHAT_ONLINE, () => this.wait < Infinity && this.askSoon());
  }

  /** Until the function that it returns is called. */
  watch(dispatch: AppDispatch, {isAwaited, ...watching}: Watching) {
    // That of a press would hold its guard through every later question.
    this.dispatch = dispatch;
    this.watching = watching;
    if (this.watchers++ === 0) {
      const isFresh = msSince(this.askedAt) < READING_PAUSES.first;
      if (isFresh && this.failures) this.askSoon();
      else if (isFresh && (this.known || this.wait < Infinity)) this.plan(this.wait);
      else if (this.known) this.doubt();
      else this.ask(isAwaited ? {} : undefined);
      this.failures = 0;
    }
    return () => {
      if (--this.watchers > 0) return;
      clearTimeout(this.nextQuestion);
      this.letGo?.();
    };
  }

  ask(press?: Press) {
    if (!this.getState().user.Token) return;
    const {api} = this.question;
    const number = ++this.questions;
    // It was due: the last one has brought no answer, or something may have changed since.
    if (this.wait < Infinity) this.mistrust();
    this.askedAt = Date.now();
    // An answer may be lost without a word.
    this.plan(READING_PAUSES.longest);

    /** Absent once the user no longer waits. */
    let waiting = press;
    // A screen's own overlay goes when it is left, and takes no other overlay away.
    const hide = press && !press.dispatch ? Loading.show() : undefined;
    // What becomes of this question must cover no screen again.
    const letGo = () => {
      (hide ?? Loading.hidden)();
      waiting = undefined;
    };
    if (hide) this.letGo = letGo;
    // The screen in front goes on asking by itself. Under the overlay of a guard the user waits on.
    const letGoInFront = () => this.watchers && !Loading.isHeld() && letGo();
    // Who can go on without an answer is not kept from it.
    const patience = press?.otherwise && READING_PAUSES.longest;
    const endOfWait = press && !patience ? setTimeout(letGoInFront, READING_PAUSES.longest) : undefined;

    const fail = () => {
      waiting?.otherwise?.();
      if (number === this.questions && this.wait < Infinity) this.plan(growingPause(this.failures++, READING_PAUSES));
    };
    const failCatch = (failure: Failure) => {
      clearTimeout(endOfWait);
      if (this.watching.takesFailure?.(failure)) return this.plan(Infinity);
      if (waiting) showFailure(failure);
      fail();
    };
    const success = (data: object | null) => {
      clearTimeout(endOfWait);
      const answer = data ?? this.question.whenEmpty;
      if (!answer) {
        noteRefusal();
        return fail();
      }
      if (number > this.outdated) {
        this.take(answer, number);
        press?.then?.();
        // The user's own step must not be lost to a notice.
      } else if (waiting) this.ask(waiting);
    };
    const loading = Boolean(press?.dispatch);
    const request = {api, body: this.question.body?.(), loading, patience, success, failCatch, done: hide};
    (press?.dispatch ?? this.dispatch)(callWithOrderToken<object | null>(request, {tokenFailCatch: failCatch}));
  }

  /** Takes an answer that has come by another request. It may have been asked for before the latest change. */
  learn(answer: object) {
    if (msSince(this.changedAt) < APP_CONSTANTS.HTTP_TIMEOUT) this.doubt();
    else this.take(answer, ++this.questions);
  }

  private take(answer: object, number: number) {
    this.outdated = number;
    this.stopDoubting();
    // An answer that changes nothing draws nothing.
    if (JSON.stringify(answer) !== JSON.stringify(this.known)) this.put(answer);
    this.fill(answer);
    if (number <= this.doubtful) return this.mistrust();
    this.askedAt = Date.now();
    this.failures = 0;
    this.plan(Infinity);
  }

  /**
   * What is known may have changed, and so may what has been asked for. But where changes come faster than answers, each
   * answer is from before some of them: one from after the first shows for a moment, as the truest that can be had.
   */
  doubt = () => {
    if (this.outdated > this.doubtful) this.outdated = this.questions;
    this.doubtful = this.questions;
    this.changedAt = Date.now();
    this.failures = 0;
    this.askSoon();
  };

  /** What is known has changed. */
  forget() {
    this.outdated = this.doubtful = this.questions;
    this.changedAt = Date.now();
    this.failures = 0;
    this.drop();
    this.plan(0);
  }

  /** Changes come in bursts, of which one question a second serves all. */
  private askSoon() {
    this.plan(Math.max(READING_PAUSES.first - msSince(this.askedAt), 0));
  }

  private plan(wait: number) {
    this.wait = wait;
    clearTimeout(this.nextQuestion);
    const ms = wait < Infinity ? wait : (this.watching.everyMs ?? Infinity);
    if (this.watchers && ms < Infinity) this.nextQuestion = setTimeout(() => this.ask(), ms);
  }

  /** What is known stands for a moment longer. */
  private mistrust() {
    this.endOfDoubt ??= setTimeout(() => this.drop(), LONGEST_DOUBT_MS);
  }

  private stopDoubting() {
    clearTimeout(this.endOfDoubt);
    this.endOfDoubt = undefined;
  }

  private get known() {
    return this.getState().readings[this.question.key];
  }

  private drop() {
    this.stopDoubting();
    if (!this.known) return;
    this.put(undefined);
    this.fill(undefined);
  }

  private fill(answer: object | undefined) {
    if (this.question.fill) this.dispatch(this.question.fill(answer));
  }

  private put(answer: object | undefined) {
    this.dispatch({type: ACTION_TYPES.READINGS_UPDATE, payload: {[this.question.key]: answer}});
  }
}
