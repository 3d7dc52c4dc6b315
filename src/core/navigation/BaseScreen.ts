import {Component} from 'react';
import type {ThemeKey} from '@/core/look/palettes';
import type {AppDispatch} from '@/core/store/state';
import {goBack, navigateTo, popRoute, popToTop, pushRoute, replaceRoute, resetTo} from './navActions';
import type {NavRoute} from './navState';
import {currentPath} from './navUtil';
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
  /** For `after`. The wrapper ends them, so a screen's `componentWillUnmount` has no `super` to remember. */
  timers: ScreenTimers;
};

const REPEAT_WINDOW_MS = 500;
let lastStepTime = -Infinity;

/** One filter for all screens, so that a double tap cannot land on the screen that its first half has opened. */
function acceptStep() {
  const now = Date.now();
  const passed = now - lastStepTime;
  if (passed > 0 && passed < REPEAT_WINDOW_MS) return false;
  lastStepTime = now;
  return true;
}

const hasCallback = (params: object): params is {callback: (result: unknown) => void} =>
  'callback' in params && typeof params.callback === 'function';

function handBack({params}: NavRoute, result: unknown = {}) {
  if (params && hasCallback(params)) params.callback(result);
}

/** `StoreProps` is what the class's optional `static select = (state: RootState) => ({…})` gives. */
export abstract class BaseScreen<
  Name extends PageName = PageName,
  StoreProps extends object = object,
  State extends object = object,
> extends Component<ScreenProps<Name> & StoreProps, State> {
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

  /** Hands the result to the `callback` parameter, then closes the top screen. */
  navPop(...[result]: ResultArgument<Name>) {
    handBack(this.props.route, result);
    this.props.dispatch(popRoute());
  }

  /** Goes back to the route or the tab of this name, and opens the route when there is neither. */
  navJump<To extends PageName>(routeName: To, ...params: ParamsArgument<To>) {
    this.props.dispatch(navigateTo(routeName, ...params));
  }

  /**
   * Hands the result to the `callback` parameter, then goes back one screen, or to the lowest one of this name.
   * Ignored, callback and all, within 500 ms of the last `navPush` or `navBack` of any screen.
   */
  navBack(routeName?: PageName, ...[result]: ResultArgument<Name>) {
    if (!acceptStep()) return;
    handBack(this.props.route, result);
    this.props.dispatch(goBack(routeName));
  }

  navReplace<To extends PageName>(routeName: To, ...params: ParamsArgument<To>) {
    this.props.dispatch(replaceRoute(routeName, ...params));
  }

  navToTop() {
    this.props.dispatch(popToTop(isModal(this.props.route.routeName)));
  }

  navReset<To extends PageName>(routeName: To, ...params: ParamsArgument<To>) {
    this.props.dispatch(resetTo(routeName, ...params));
  }

  /** The operations work on the top screen: a delayed step that closes or replaces this one asks here first. */
  isOnTop() {
    const nav = this.props.dispatch((_, getState) => getState().nav);
    return currentPath(nav).some(({key}) => key === this.props.route.key);
  }

  /** Runs the step later, unless the screen has closed by then. */
  after(ms: number, step: () => void) {
    this.props.timers.start(ms, step);
  }
}
