import fc from 'fast-check';
import {STORIES_TIMEOUT_MS, tellStories} from '@/core/basics/storiesForTests';
import {API_PATHS} from '@/core/network/apiPaths';
import {isCall, type RequestDescription} from '@/core/network/callApi';
import {noteRefusal} from '@/core/network/growingPause';
import {silently} from '@/core/network/showFailure';
import {Toast} from '@/core/overlay/Toast';
import {DEVICE_EVENTS, emitDeviceEvent} from '@/core/store/deviceEvents';
import type {AppDispatch, AppThunk, RootState} from '@/core/store/state';
import {Keeper} from './Keeper';

/** What becomes of a question: an answer after so many milliseconds, or none, or a refusal. */
type Network = number | 'offline' | 'silent' | 'refusing';

type Step =
  | {do: 'deposit' | 'pay' | 'notice' | 'cover' | 'uncover' | 'press' | 'read otherwise' | 'change user'}
  | {do: 'network'; network: Network}
  | {do: 'wait'; ms: number};

const SECOND = 1000;
const NOTICE_DELAY = 300;
const SLOWEST = 5 * SECOND;
/** A question a second serves a burst of changes, and what is in doubt stands for three. */
const LONGEST_DOUBT = SLOWEST + 4 * SECOND;

/** In place of the time since when it is known: no such figure may show for a moment. */
const SPENT = -Infinity;

/** A user, his balance on the platform, and the one figure that his phone shows of it. */
class Life {
  readonly faults: string[] = [];
  asked = 0;
  private network: Network = 100;
  private wasRefused = false;
  private balance = 1;
  private readonly knownToBeOld = new Map<number, number>();
  private shownSince = 0;
  private user = 1;
  private readings: Record<string, object | undefined> = {};
  private endWatching?: () => void;
  private readonly keeper: Keeper;

  private readonly getState = () =>
    ({user: {Token: String(this.user)}, readings: this.readings}) as unknown as RootState;
  private readonly dispatch = ((action: AppThunk | {payload: object}) => {
    if (typeof action === 'function') action(this.dispatch, this.getState, undefined);
    else if (isCall(action)) this.answer(action.payload);
    else Object.assign(this.readings, action.payload);
  }) as AppDispatch;

  constructor() {
    const question = {key: 'balance', api: API_PATHS.API_GET_USER_DATA};
    this.keeper = new Keeper(question, this.dispatch, this.getState);
    this.uncover();
  }

  private answer({success, failCatch}: RequestDescription) {
    const {user, network} = this;
    this.asked++;
    const reach = (ms: number, step: () => void) => setTimeout(() => user === this.user && step(), ms);
    if (network === 'offline') return reach(10, () => failCatch?.('HttpConnectError', silently));
    if (network === 'silent') return reach(60 * SECOND, () => failCatch?.('HttpTimeOut', silently));
    if (network === 'refusing')
      return reach(100, () => {
        this.wasRefused = true;
        noteRefusal();
        failCatch?.({Status: 'E100'}, silently);
      });
    reach(network / 2, () => {
      const answer = {balance: this.balance};
      reach(network / 2, () => typeof success === 'function' && success(answer));
    });
  }

  /** Another request brings the same figure. */
  private readOtherwise() {
    const {user, balance} = this;
    setTimeout(() => user === this.user && this.keeper.learn({balance}), SLOWEST);
  }

  private get shown() {
    return this.readings.balance as {balance: number} | undefined;
  }

  private change(knownAt: number) {
    this.knownToBeOld.set(this.balance++, knownAt);
  }

  private uncover() {
    this.shownSince = Date.now();
    this.endWatching ??= this.keeper.watch(this.dispatch, {});
  }

  private cover() {
    this.endWatching?.();
    this.endWatching = undefined;
  }

  async wait(ms: number) {
    for (let passed = 0; passed < ms; passed += 500) {
      await jest.advanceTimersByTimeAsync(Math.min(500, ms - passed));
      this.look();
    }
  }

  async live(step: Step) {
    switch (step.do) {
      case 'deposit':
        this.change(Date.now() + NOTICE_DELAY);
        setTimeout(() => emitDeviceEvent(DEVICE_EVENTS.ACCOUNT_CHANGED), NOTICE_DELAY);
        break;
      case 'pay':
        this.change(SPENT);
        this.keeper.forget();
        break;
      case 'notice':
        emitDeviceEvent(DEVICE_EVENTS.ACCOUNT_CHANGED);
        break;
      case 'cover':
        this.cover();
        break;
      case 'uncover':
        this.uncover();
        break;
      case 'press':
        this.keeper.ask({});
        break;
      case 'read otherwise':
        this.readOtherwise();
        break;
      case 'change user':
        this.cover();
        this.user++;
        this.readings = {};
        this.change(SPENT);
        this.uncover();
        break;
      case 'network':
        this.network = step.network;
        if (typeof step.network !== 'number') break;
        this.wasRefused = false;
        emitDeviceEvent(DEVICE_EVENTS.CHAT_ONLINE);
        break;
      case 'wait':
        await this.wait(step.ms);
    }
    this.look();
  }

  private look() {
    const knownToBeOld = (this.shown && this.knownToBeOld.get(this.shown.balance)) ?? Infinity;
    const limit = Math.max(knownToBeOld, this.shownSince) + LONGEST_DOUBT;
    if (knownToBeOld === SPENT) this.faults.push('a figure from before a payment shows');
    else if (this.endWatching && Date.now() > limit) this.faults.push('an old figure stays');
  }

  async end() {
    this.network = 100;
    // A platform in trouble is asked less and less, until the user does something.
    if (this.wasRefused) this.cover();
    this.uncover();
    await this.wait(15 * SECOND);
    if (this.shown?.balance !== this.balance) this.faults.push(`${this.shown?.balance} for ${this.balance}`);
    const {asked} = this;
    await this.wait(60 * SECOND);
    if (this.asked > asked) this.faults.push('asks for nothing');
    this.cover();
  }
}

const simple = fc.constantFrom<Step['do']>(
  'deposit',
  'pay',
  'notice',
  'cover',
  'uncover',
  'press',
  'read otherwise',
  'change user',
);
const step = fc.oneof(
  {weight: 3, arbitrary: simple.map((what) => ({do: what}) as Step)},
  {
    weight: 1,
    arbitrary: fc
      .constantFrom<Network>(100, 2000, SLOWEST, 'offline', 'silent', 'refusing')
      .map((network) => ({do: 'network' as const, network})),
  },
  {weight: 2, arbitrary: fc.constantFrom(100, 600, 3000, 12_000).map((ms) => ({do: 'wait' as const, ms}))},
);

jest.useFakeTimers();
beforeEach(() => void jest.spyOn(Toast, 'showError').mockReturnValue());

test(
  'whatever happens in whatever order, the screen in front shows the true figure soon, or none',
  () =>
    tellStories<Step>(
      step,
      async (story) => {
        const life = new Life();
        for (const each of story) await life.live(each);
        await life.end();
        expect(life.faults).toEqual([]);
      },
      {stories: 500, longest: 15},
    ),
  STORIES_TIMEOUT_MS,
);
