import {Component} from 'react';
import {msSince} from '@/core/basics/dateUtil';
import type {ThemeKey} from '@/core/look/palettes';
import type {AppAction} from '@/core/store/actions';
import type {AppDispatch} from '@/core/store/state';
import {goBack, navigateTo, popRoute, popToTop, pushRoute, replaceRoute, resetTo} from './navActions';
import type {NavRoute} from './navState';
import {currentPath, isOpen} from './navUtil';
import type {PageName} from './pages';
import type {ParamsArgument, ParamsOf, ResultArgument} from './params';
import {isModal} from './routeKinds';
import {alertOf} from './screenAlerts';
import type {ScreenTimers} from './screenTimers';

export type ScreenProps<Name extends PageName> = {
  route: NavRoute;
  /** The empty record when the opener gave none. */
  params: ParamsOf<Name>;
  theme: ThemeKey;
  dispatch: AppDispatch;
  /** For `after` and `untilClosed`. The wrapper ends them, so a screen's `componentWillUnmount` has no `super` to remember. */
  timers: ScreenTimers;
};

const REPEAT_WINDOW_MS = 500;
let lastStepTime = -Infinity;

/** One filter for all screens, so that a double tap cannot land on the screen that its first half has opened. */
function acceptStep() {
  const passed = msSince(lastStepTime);
  if (passed > 0 && passed < REPEAT_WINDOW_MS) return false;
  lastStepTime = Date.now();
  return true;
}

const hasCallback = (params: object): params is {callback: (result: unknown) => void} =>
  'callback' in params && typeof params.callback === 'function';

/**
 * `StoreProps` is what the class's optional `static select = (state: RootState) => ({…})` gives.
 *
 * An answer may come when its screen has been closed or covered. Such a screen closes no other: it still hands its
 * result back, and what would have replaced it opens on top.
 */
export abstract class BaseScreen<
  Name extends PageName = PageName,
  StoreProps extends object = object,
  State extends object = object,
> extends Component<ScreenProps<Name> & StoreProps, State> {
  private readonly openedFor = this.readState().user.Code;
  private hasHandedBack = false;
  private stepsWhenCovered = false;

  /** The dialog of the newest screen of this class that is still open. Without one, `show` does nothing. */
  static get alert() {
    return alertOf(this);
  }

  get alert() {
    return alertOf(this.constructor);
  }

  /** Ignored within 500 ms of the last `navPush` or `navBack` of any screen. */
  navPush<To extends PageName>(routeName: To, ...params: ParamsArgument<To>) {
    if (acceptStep()) this.props.dispatch(pushRoute(routeName, ...params));
  }

  /** Hands the result to the `callback` parameter, then closes the screen. */
  navPop(...[result]: ResultArgument<Name>) {
    this.closeWith(popRoute(), result);
  }

  /** Goes back to the route or the tab of this name, and opens the route when there is neither. */
  navJump<To extends PageName>(routeName: To, ...params: ParamsArgument<To>) {
    if (this.mayStep()) this.props.dispatch(navigateTo(routeName, ...params));
  }

  /**
   * Hands the result to the `callback` parameter, then goes back one screen, or to the lowest one of this name.
   * Ignored, callback and all, within 500 ms of the last `navPush` or `navBack` of any screen.
   */
  navBack(routeName?: PageName, ...[result]: ResultArgument<Name>) {
    if (!this.mayStep() || acceptStep()) this.closeWith(goBack(routeName), result);
  }

  /** Like `navBack`, but one screen back when none of this name lies below. */
  navBackTo(routeName: PageName | undefined, ...result: ResultArgument<Name>) {
    const {key} = this.props.route;
    const isBelow = isOpen(this.readState().nav, (route) => route.routeName === routeName && route.key !== key);
    this.navBack(isBelow ? routeName : undefined, ...result);
  }

  /** What need not be seen once the user has gone back asks `isOnTop` first. */
  navReplace<To extends PageName>(routeName: To, ...params: ParamsArgument<To>) {
    if (this.mayStep()) this.props.dispatch(replaceRoute(routeName, ...params));
    else if (!this.hasUserLeft()) this.props.dispatch(pushRoute(routeName, ...params));
  }

  /** For a screen that shows its parameters: lays newer ones over them. */
  navUpdate(params: Partial<ParamsOf<Name>>) {
    this.props.dispatch({type: 'Navigation/SET_PARAMS', key: this.props.route.key, params});
  }

  navToTop() {
    if (this.mayStep()) this.props.dispatch(popToTop(isModal(this.props.route.routeName)));
  }

  navReset<To extends PageName>(routeName: To, ...params: ParamsArgument<To>) {
    if (this.mayStep()) this.props.dispatch(resetTo(routeName, ...params));
  }

  /** The steps taken in here work on whichever screen is on top. A `callback` runs while its own page still is. */
  evenWhenCovered(steps: () => void) {
    this.stepsWhenCovered = true;
    try {
      steps();
    } finally {
      this.stepsWhenCovered = false;
    }
  }

  isOnTop() {
    return currentPath(this.readState().nav).some(({key}) => key === this.props.route.key);
  }

  /** A screen that is only covered has not. */
  hasClosed() {
    return !isOpen(this.readState().nav, ({key}) => key === this.props.route.key);
  }

  /** Runs the step later, unless the screen has closed by then. */
  after(ms: number, step: () => void) {
    this.props.timers.start(ms, step);
  }

  /** Takes what ends the listeners that `componentDidMount` has begun. */
  untilClosed(...endings: (() => void)[]) {
    this.props.timers.onClose(...endings);
  }

  /** The store as it is now, for a handler. What is drawn comes through `select`. */
  readState() {
    return this.props.dispatch((_, getState) => getState());
  }

  private mayStep() {
    return this.stepsWhenCovered || this.isOnTop();
  }

  private hasUserLeft() {
    return this.readState().user.Code !== this.openedFor;
  }

  private closeWith(step: AppAction, result: unknown = {}) {
    const {params} = this.props.route;
    const mayStep = this.mayStep();
    if (!this.hasClosed() || !(this.hasHandedBack || this.hasUserLeft())) {
      this.hasHandedBack = true;
      if (params && hasCallback(params)) params.callback(result);
    }
    if (mayStep) this.props.dispatch(step);
  }
}
