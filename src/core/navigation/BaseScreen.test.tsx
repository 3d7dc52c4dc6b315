/*
 * Tests `BaseScreen` on a real store, with every route of the main stack drawn by one class,
 * `Probe`. Each mounted `Probe` enters itself in `screens`, so a test takes the instance from
 * `top` and calls its protected-by-nobody steps directly, then compares the stack that the store
 * holds. `start` must come first in each test, as it mounts the lowest screen, 'splash'. An
 * instance kept in a variable can still be called after its screen has closed, which is how late
 * answers are played.
 */
import {combineReducers, configureStore} from '@reduxjs/toolkit';
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {Provider} from 'react-redux';
import {i18nReducer, setLocale} from '@/core/language/i18nSlice';
import {Text} from '@/core/look/Text';
import {themeReducer} from '@/core/look/themeSlice';
import {OverlayHost} from '@/core/overlay/OverlayHost';
import type {AppAction} from '@/core/store/actions';
import {useAppSelector} from '@/core/store/hooks';
import type {RootState} from '@/core/store/state';
import {userReducer} from '@/core/store/userSlice';
import {shownLanguage, Translator} from '@/i18n';
import {reportError} from '@/platform/services/crashReports';
import {BaseScreen} from './BaseScreen';
import {containerHoc} from './containerHoc';
import {navReducer} from './navReducer';
import {mainStack, NavUtil} from './navUtil';
import type {PageName} from './pages';

/**
 * In the order of mounting. A screen leaves the list when it unmounts, so its length also tells
 * how many are drawn.
 */
let screens: Probe[] = [];
let isBroken = false;

// Named after a route without a screen, whose parameters nobody will ever describe.
class Probe extends BaseScreen<'maintain', {depth: number}> {
  static select = (state: RootState) => ({depth: mainStack(state.nav).length});

  componentDidMount() {
    screens.push(this);
    if (this.props.params.greets) this.alert.show({title: 'Welcome'});
  }

  componentWillUnmount() {
    screens = screens.filter((other) => other !== this);
  }

  render() {
    // Only a screen opened with `breaks` throws, so those below it go on drawing.
    if (isBroken && this.props.params.breaks) throw new Error('An odd record');
    return <Text>{`${this.props.theme} ${shownLanguage()} ${this.props.depth}`}</Text>;
  }
}

const Wrapped = containerHoc(Probe);

/**
 * Covered routes stay mounted, and the route's key ties each instance to its own entry even when
 * two share a name.
 */
function Stack() {
  const routes = useAppSelector((state) => mainStack(state.nav));
  return routes.map((route) => <Wrapped key={route.key} route={route} />);
}

function top() {
  const last = screens.at(-1);
  if (!last) throw new Error('No screen is mounted');
  return last;
}

function start() {
  const store = configureStore({
    reducer: combineReducers({nav: navReducer, theme: themeReducer, i18n: i18nReducer, user: userReducer}),
    // Parameters may hold a `callback`, a function that the serializable check would complain
    // about.
    middleware: (defaults) => defaults({serializableCheck: false, immutableCheck: false}),
  });
  render(
    <Provider store={store}>
      <OverlayHost>
        <Stack />
      </OverlayHost>
    </Provider>,
  );
  const dispatch = (action: AppAction) => act(() => void store.dispatch(action));
  return {
    dispatch,
    open: (routeName: PageName, params?: object) => dispatch({type: 'Navigation/PUSH', routeName, params}),
    current: () => NavUtil.getCurrentNav(store.getState().nav),
    stack: () => mainStack(store.getState().nav).map(({routeName}) => routeName),
    depth: () => mainStack(store.getState().nav).length,
  };
}

// The filter's time stamp outlives a test: each begins well after the last.
let minute = 0;
beforeEach(() => jest.useFakeTimers({now: ++minute * 60_000}));
afterEach(() => {
  jest.useRealTimers();
  Translator.locale = 'en';
});

/**
 * Each step looks up `top` when it runs, so the second one of a pair starts from the screen that
 * the first has left on top.
 */
const steps = {
  push: () => top().navPush('splash'),
  back: () => top().navBack(),
  pop: () => top().navPop(),
  jump: () => top().navJump('splash'),
};

// The stack holds three screens before the first step. At 499 ms the second tap is still ignored,
// at 500 it counts. A clock set back by 1000 ms gives a negative gap, which must not block steps.
// `navPop` and `navJump` neither ask the filter nor start its window: a push 1 ms after a pop goes
// from 2 to 3.
test.each([
  ['push', 200, 'push', 4],
  ['push', 499, 'back', 4],
  ['push', 500, 'back', 3],
  ['back', 100, 'push', 2],
  ['push', -1000, 'push', 5],
  ['push', 1, 'pop', 3],
  ['push', 1, 'jump', 1],
  ['pop', 1, 'push', 3],
] as const)('on three screens, %s and %d ms later %s leave %d', (first, gap, second, left) => {
  const {open, depth} = start();
  open('wallet');
  open('bank');
  act(steps[first]);
  jest.setSystemTime(Date.now() + gap);
  act(steps[second]);
  expect(depth()).toBe(left);
});

// The callback notes the current page when it is called, which proves that it runs before the step
// is dispatched. At 300 ms the filter drops the second `navBack` together with its result.
// `navPop` passes the filter and, given no result, hands over the empty record.
test('the result is handed back while the screen is still on top, and not by a step that is ignored', () => {
  const {open, current} = start();
  const received: unknown[] = [];
  const callback = (result: object) => received.push([current(), result]);
  open('wallet', {callback});
  open('verifyCode', {callback});

  act(() => top().navBack(undefined, {CheckCode: '123456'}));
  jest.advanceTimersByTime(300);
  act(() => top().navBack(undefined, {ignored: true}));
  act(() => top().navPop());
  expect(received).toEqual([
    ['verifyCode', {CheckCode: '123456'}],
    ['wallet', {}],
  ]);
  expect(current()).toBe('splash');
});

test('a screen is on top only while nothing covers it, not even another of its name', () => {
  const {open, dispatch} = start();
  open('chatRoom');
  const lower = top();
  open('chatRoom');
  const upper = top();
  const onTop = () => [lower.isOnTop(), upper.isOnTop()];
  expect(onTop()).toEqual([false, true]);
  open('game');
  expect(onTop()).toEqual([false, false]);
  // Goes back to the lower 'chatRoom', closing the two above. The upper instance still answers,
  // because `isOnTop` looks for its route key in the store.
  dispatch({type: 'Navigation/NAVIGATE', routeName: 'chatRoom'});
  expect(onTop()).toEqual([true, false]);
});

test('delayed steps end with their own screen', () => {
  const {open} = start();
  const ran: string[] = [];
  top().after(1000, () => ran.push('of the covered screen'));
  open('wallet');
  const closing = top();
  closing.after(1000, () => ran.push('asked for before closing'));
  act(() => closing.navPop());
  // The screen has unmounted by now, so a step asked for this late must not start either.
  closing.after(1000, () => ran.push('asked for after closing'));
  jest.advanceTimersByTime(1000);
  expect(ran).toEqual(['of the covered screen']);
});

test('listeners end with their own screen, not when it is covered', () => {
  const {open} = start();
  const ended: string[] = [];
  for (const name of ['chatRoom', 'wallet'] as const) {
    open(name);
    top().untilClosed(() => ended.push(name));
  }
  act(() => top().navPop());
  expect(ended).toEqual(['wallet']);
});

// `alert` of the instance and of the class both lead to the newest open screen of the class. After
// the pop that is 'splash', and after unmounting there is none, so `show` does nothing.
test('the alert works from mounting on, goes with its screen, and falls back to the screen of the class that is left', () => {
  const {open} = start();
  open('chatRoom', {greets: true});
  expect(screen.getByText('Welcome')).toBeOnTheScreen();
  act(() => top().navPop());
  expect(screen.queryByText('Welcome')).toBeNull();

  act(() => Probe.alert.show({title: 'Still here'}));
  expect(screen.getByText('Still here')).toBeOnTheScreen();
  screen.unmount();
  expect(() => Probe.alert.show({title: 'Nobody sees this'})).not.toThrow();
});

test('a screen is drawn again for its store values, the theme and the language', () => {
  const {dispatch, open} = start();
  open('wallet');
  dispatch({type: 'APP_THEME_CHANGE', payload: 'agent'});
  // Two matches, since the covered screen is drawn again as well; the 2 is the depth from
  // `select`.
  expect(screen.getAllByText('agent en 2')).toHaveLength(2);
  // `render` asks `shownLanguage` itself instead of getting the language as a prop, so the
  // dispatched action has to bring about the new drawing.
  Translator.locale = 'id';
  dispatch(setLocale('id'));
  expect(screen.getAllByText('agent id 2')).toHaveLength(2);
});

describe('a screen that the user has left before its answer came', () => {
  const signIn = (Code: string): AppAction => ({
    type: 'APP_LOGIN',
    payload: {Code, UID: Code, Token: Code, UserType: 11, BandingType: 0},
  });

  // Signs in before opening the form, because a screen remembers the user's code from its
  // construction. The form is closed by a plain POP from the store, not by its own `navPop`, so
  // its result has not been handed back yet.
  function leaveForm() {
    const app = start();
    const callback = jest.fn();
    app.dispatch(signIn('1'));
    app.open('wallet');
    app.open('transfer', {callback});
    const form = top();
    app.dispatch({type: 'Navigation/POP'});
    return {...app, form, callback};
  }

  // The first `navPop` hands back its result but dispatches nothing, as the form is no longer on
  // top. `navBack` finds the result already handed back, and the other three do nothing.
  test('closes no other, and hands its result back once', () => {
    const {form, stack, callback} = leaveForm();
    act(() => {
      form.navPop({sent: true});
      form.navBack(undefined, {sent: 'again'});
      form.navJump('splash');
      form.navToTop();
      form.navReset('login');
    });
    expect(stack()).toEqual(['splash', 'wallet']);
    expect(callback.mock.calls).toEqual([[{sent: true}]]);
  });

  // Replacing would take away 'wallet', which the form does not own, so the page is pushed
  // instead.
  test('shows its result page on top', () => {
    const {form, stack} = leaveForm();
    act(() => form.navReplace('noticeList'));
    expect(stack()).toEqual(['splash', 'wallet', 'noticeList']);
  });

  // The code is now '2' while the form was opened for '1': neither the result page nor the
  // callback may reach the new user.
  test('tells the next user nothing', () => {
    const {form, stack, callback, dispatch} = leaveForm();
    dispatch(signIn('2'));
    act(() => {
      form.navReplace('noticeList');
      form.navPop();
    });
    expect(stack()).toEqual(['splash', 'wallet']);
    expect(callback).not.toHaveBeenCalled();
  });

  // Here `navReplace` acts on whatever is on top, so 'wallet' gives way to 'noticeList'.
  test('steps all the same where it says so', () => {
    const {form, stack} = leaveForm();
    act(() => form.evenWhenCovered(() => form.navReplace('noticeList')));
    expect(stack()).toEqual(['splash', 'noticeList']);
  });
});

// From 'transfer' on top, 'wallet' lies below and is reached directly. 'setting' is not open, and
// 'transfer' is only the screen itself, which does not count as below; both go one back to 'bank'.
test.each([
  ['wallet', ['splash', 'wallet']],
  ['setting', ['splash', 'wallet', 'bank']],
  ['transfer', ['splash', 'wallet', 'bank']],
] as const)('back to %s, else one back, leaves %j', (name, left) => {
  const {open, stack} = start();
  for (const route of ['wallet', 'bank', 'transfer'] as const) open(route);
  act(() => top().navBackTo(name));
  expect(stack()).toEqual(left);
});

test.each([
  ['Retry', 2],
  ['Back', 1],
])('a screen that cannot be drawn is reported and fails alone; %s leaves %d screens', (button, left) => {
  // React logs a caught drawing error to the console, which would clutter the test's output.
  const complaints = jest.spyOn(console, 'error').mockImplementation();
  const {open} = start();
  isBroken = true;
  open('wallet', {breaks: true});
  expect(reportError).toHaveBeenCalledWith(new Error('An odd record'));
  expect(screen.getByText('Failed, please contact customer service')).toBeOnTheScreen();
  // The broken screen never got as far as `componentDidMount`; the one entry is 'splash', still
  // mounted.
  expect(screens).toHaveLength(1);

  // Must come before the press, or Retry would throw again.
  isBroken = false;
  fireEvent.press(screen.getByText(button));
  expect(screen.queryByText('Retry')).toBeNull();
  expect(screens).toHaveLength(left);
  complaints.mockRestore();
});
