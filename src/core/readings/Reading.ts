import type {ApiPath} from '@/core/network/apiPaths';
import type {AppDispatch, AppThunk, RootState} from '@/core/store/state';
import {Keeper, type Watching} from './Keeper';

type Rules<Answer, About> = {
  api: ApiPath;
  /** The fields of the request, where they are not those that the answer is kept under. */
  body?: (about: About) => object | undefined;
  /** What an answer without data means. Unless given, it is as good as none. */
  whenEmpty?: Answer;
  /** Lays a new answer into the slices whose fields others go by. There is none once it is no longer known. */
  fill?: (answer: Answer | undefined, about: About) => AppThunk;
};

/** By store, which `getState` stands for: a `PressGuard` has a `dispatch` of its own. */
const keepers = new WeakMap<() => RootState, Map<string, Keeper>>();

let readings = 0;

/**
 * Money has moved, or may have. No figure from before shows any longer, and none that was asked for before. The screen
 * in front asks at once.
 */
export const forgetReadings = (): AppThunk => (_, getState) =>
  keepers.get(getState)?.forEach((keeper) => keeper.forget());

/**
 * Something that the platform knows and that this app shows. It is declared once:
 *
 *     export const walletOf = new Reading<WalletInfo, {Currency: string}>({api: API_PATHS.API_GET_USER_DATA});
 *
 * and drawn wherever it shows, `about` being the fields of the request:
 *
 *     <UpToDate reading={walletOf} about={{Currency}}>
 *       {(wallet) => <Text>{inFull(wallet?.CashBalance, Currency)}</Text>}
 *     </UpToDate>
 *
 * While its screen is in front, `UpToDate` asks when it opens, when it shows again, after a notice or an absence, and
 * until an answer has come. What is in doubt stands for three seconds more. So a screen holds no copy, no timer and no
 * rule for late answers. Who needs the answer in `select` or in a handler takes it by `in`, and draws an `UpToDate`
 * without children. Each answer is kept under what it was asked for, and a sign-out forgets them all.
 *
 * Whatever may have moved money dispatches `forgetReadings()`. What only hints at a change emits `ACCOUNT_CHANGED`.
 */
export class Reading<Answer extends object, About extends object | void = void> {
  private readonly id = ++readings;
  private choice = {};

  constructor(private readonly rules: Rules<Answer, About>) {}

  keyOf(about: About) {
    return `${this.id} ${this.rules.api} ${JSON.stringify(about) ?? ''}`;
  }

  /** The answer; absent until it is known. */
  in({readings}: Pick<RootState, 'readings'>, about: About) {
    return readings[this.keyOf(about)] as Answer | undefined;
  }

  /**
   * For a press: shows the overlay, and the toast of a failure. `then` gets the answer, unless the user has asked for
   * another one meanwhile; `otherwise` runs when there is none within ten seconds.
   */
  ask =
    (about: About, then?: (answer: Answer) => void, otherwise?: () => void): AppThunk =>
    (dispatch, getState) => {
      const choice = (this.choice = {});
      const goOn = () => {
        const answer = this.in(getState(), about);
        if (answer && choice === this.choice) then?.(answer);
      };
      dispatch(this.with(about, (keeper) => keeper.ask({dispatch, then: goOn, otherwise})));
    };

  /** For what may have changed this answer alone. */
  doubt = (about: About) => this.with(about, (keeper) => keeper.doubt());

  /** For an answer that has come by another request. */
  learn = (about: About, answer: Answer) => this.with(about, (keeper) => keeper.learn(answer));

  /** For `UpToDate`. */
  watch = (about: About, dispatch: AppDispatch, watching: Watching) =>
    this.with(about, (keeper) => keeper.watch(dispatch, watching));

  private with =
    <Result>(about: About, step: (keeper: Keeper) => Result): AppThunk<Result> =>
    (dispatch, getState) => {
      const ofStore = keepers.get(getState) ?? new Map<string, Keeper>();
      keepers.set(getState, ofStore);
      const key = this.keyOf(about);
      const {api, body = () => about, whenEmpty, fill} = this.rules;
      const question = {
        key,
        api,
        body: () => JSON.stringify(body(about)),
        whenEmpty,
        fill: fill && ((answer: Answer | undefined) => fill(answer, about)),
      };
      const keeper = ofStore.get(key) ?? new Keeper(question, dispatch, getState);
      ofStore.set(key, keeper);
      return step(keeper);
    };
}
