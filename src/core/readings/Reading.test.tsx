import {act, render, screen} from '@testing-library/react-native';
import {Text} from 'react-native';
import {Provider} from 'react-redux';
import {wait} from '@/core/navigation/routeForTests';
import {API_PATHS} from '@/core/network/apiPaths';
import {callApi} from '@/core/network/callApi';
import {holdNext, ok, pretendPlatform, type Reply} from '@/core/network/platformForTests';
import {PressGuard} from '@/core/network/PressGuard';
import {CoveredContext} from '@/core/overlay/LayerContext';
import {Loading} from '@/core/overlay/Loading';
import {OverlayHost} from '@/core/overlay/OverlayHost';
import {Toast} from '@/core/overlay/Toast';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import {DEVICE_EVENTS, emitDeviceEvent} from '@/core/store/deviceEvents';
import {makeStore} from '@/core/store/storeForTests';
import {forgetReadings, Reading} from './Reading';
import {UpToDate} from './UpToDate';

jest.useFakeTimers();

const PATH = API_PATHS.API_GET_USER_DATA;
const MYR = {Currency: 'MYR'};
const worth = (Cash: number) => ok({Cash});

async function open(first: Reply = worth(1), {isAwaited = false} = {}) {
  const reading = new Reading<{Cash: number}, {Currency: string}>({api: PATH});
  const {replies, requests} = pretendPlatform({[PATH]: first});
  const store = makeStore({user: {Token: 'first', Code: '1'}});
  const drawn = jest.fn();
  const shown = (isCovered: boolean, Currency: string) => (
    <Provider store={store}>
      <OverlayHost>
        <CoveredContext value={isCovered}>
          <UpToDate reading={reading} about={{Currency}} isAwaited={isAwaited}>
            {(answer) => {
              drawn();
              return <Text testID="cash">{answer?.Cash ?? '--'}</Text>;
            }}
          </UpToDate>
        </CoveredContext>
      </OverlayHost>
    </Provider>
  );
  const {rerender} = render(shown(false, 'MYR'));
  await wait(1000);
  return {
    reading,
    store,
    drawn,
    reply: (reply: Reply) => (replies[PATH] = reply),
    asked: () => requests.length,
    show: (currency: string) => act(() => rerender(shown(false, currency))),
    cover: (isCovered: boolean) => act(() => rerender(shown(isCovered, 'MYR'))),
  };
}

const cash = () => screen.getByTestId('cash', {includeHiddenElements: true}).props.children as unknown;
const notice = () => act(() => emitDeviceEvent(DEVICE_EVENTS.ACCOUNT_CHANGED));
const isLoading = () => screen.queryByRole('progressbar') !== null;

test('a notice that changes nothing draws nothing, and one that does draws once', async () => {
  const {drawn, reply} = await open();
  drawn.mockClear();
  notice();
  await wait(1000);
  expect(drawn).not.toHaveBeenCalled();
  reply(worth(2));
  notice();
  await wait();
  expect([cash(), drawn.mock.calls.length]).toEqual([2, 1]);
});

test('a question goes out with the fields of its moment', async () => {
  const {requests} = pretendPlatform({[PATH]: worth(1)});
  const store = makeStore({user: {Token: 'first', Code: '1'}});
  let language = 'en';
  const greeting = new Reading({api: PATH, body: () => ({language})});
  store.dispatch(greeting.ask());
  await wait();
  language = 'th';
  store.dispatch(greeting.ask());
  await wait();
  expect(requests.map(({body}) => body)).toEqual([{language: 'en'}, {language: 'th'}]);
});

test.each<[string, () => void, Reply]>([
  ['stays unanswered', () => holdNext(PATH), worth(1)],
  ['fails', () => {}, 'offline'],
  ['is answered with nothing', () => {}, ok(null)],
])(
  'after a notice whose question %s, the old figure stands for three seconds and no longer',
  async (_, hold, answer) => {
    const {reply} = await open();
    hold();
    reply(answer);
    notice();
    await wait(2900);
    expect(cash()).toBe(1);
    await wait(200);
    expect(cash()).toBe('--');
    reply(worth(2));
    await wait(10_000);
    expect(cash()).toBe(2);
  },
);

test('after a payment the old figure goes at once, also under another screen, and no earlier answer brings it back', async () => {
  const {cover, reply, store} = await open();
  const answer = holdNext(PATH);
  notice();
  await wait(100);
  cover(true);
  act(() => store.dispatch(forgetReadings()));
  expect(cash()).toBe('--');
  answer();
  reply(worth(2));
  await wait(5000);
  expect(cash()).toBe('--');
  cover(false);
  await wait(100);
  expect(cash()).toBe(2);
});

test('a screen that shows again right after a payment asks at once', async () => {
  const {cover, reply, store} = await open();
  notice();
  await wait(100);
  cover(true);
  act(() => store.dispatch(forgetReadings()));
  reply(worth(2));
  cover(false);
  await wait(100);
  expect(cash()).toBe(2);
});

test('an answer from before a notice or from before a newer one is dropped', async () => {
  const {reply} = await open();
  const beforeNotice = holdNext(PATH);
  notice();
  await wait(100);
  notice();
  reply(worth(2));
  await wait(1000);
  beforeNotice();
  await wait(100);
  expect(cash()).toBe(2);

  await wait(1000);
  const overtaken = holdNext(PATH);
  notice();
  await wait(100);
  reply(worth(3));
  await wait(10_000);
  expect(cash()).toBe(3);
  overtaken();
  await wait(100);
  expect(cash()).toBe(3);
});

test.each([
  [3, 2],
  [61, 5],
])('what another request brings %p seconds after a notice may be from before it', async (seconds, expected) => {
  const {reading, reply, store} = await open();
  reply(worth(2));
  notice();
  await wait(seconds * 1000);
  act(() => store.dispatch(reading.learn(MYR, {Cash: 5})));
  expect(cash()).toBe(expected);
  await wait(20_000);
  expect(cash()).toBe(expected);
});

test('where changes come faster than answers, each answer shows all the same, and the last one stays', async () => {
  const {reply} = await open();
  const answer = globalThis.fetch;
  globalThis.fetch = async (...request) => {
    const late = await answer(...request);
    await new Promise((resolve) => setTimeout(resolve, 5000));
    return late;
  };
  const seen: unknown[] = [];
  for (let count = 2; count < 12; count++) {
    reply(worth(count));
    notice();
    await wait(1000);
    seen.push(cash());
  }
  expect(seen).toEqual([1, 1, '--', '--', 2, 3, 4, 5, 6, 7]);
  await wait(60_000);
  expect(cash()).toBe(11);
});

test('a failure is repeated after growing pauses, only in front, and at once when the network is back', async () => {
  const {asked, cover, reply} = await open('offline');
  await wait(15_500);
  expect(asked()).toBe(5);
  cover(true);
  await wait(60_000);
  expect(asked()).toBe(5);
  cover(false);
  await wait(100);
  expect(asked()).toBe(6);
  await wait(2000);
  reply(worth(3));
  act(() => emitDeviceEvent(DEVICE_EVENTS.CHAT_ONLINE));
  await wait(100);
  expect(cash()).toBe(3);
  const before = asked();
  act(() => emitDeviceEvent(DEVICE_EVENTS.CHAT_ONLINE));
  await wait(60_000);
  expect(asked()).toBe(before);
});

test.each([{Status: 'E100'}, ok(null)])(
  'a platform that answers %j is asked once a minute, but at once after a notice and on return',
  async (answer) => {
    const {asked, cover, reply} = await open(answer);
    await wait(10 * 60_000);
    expect(asked()).toBeLessThan(17);
    for (const change of [notice, () => (cover(true), cover(false))]) {
      const before = asked();
      change();
      await wait(100);
      expect(asked()).toBe(before + 1);
      await wait(60_000);
    }
    reply(worth(3));
    await wait(60_000);
    expect(cash()).toBe(3);
  },
);

test('a connection that breaks while other requests are answered is no platform that refuses', async () => {
  const {store} = await open('offline');
  const {replies} = pretendPlatform({'/other': ok()});
  for (let seconds = 0; seconds < 60; seconds += 0.5) {
    store.dispatch(callApi({api: '/other', loading: false}));
    await wait(500);
  }
  replies[PATH] = worth(3);
  await wait(10_000);
  expect(cash()).toBe(3);
});

test('a burst of notices is served by one question a second', async () => {
  const {asked} = await open();
  for (let count = 0; count < 15; count++) {
    notice();
    await wait(100);
  }
  await wait(60_000);
  expect(asked()).toBe(4);
});

test('answers stand under what they were asked for, and none outlives its user', async () => {
  const {reply, show, store} = await open();
  reply(worth(2));
  show('USD');
  expect(cash()).toBe('--');
  await wait();
  expect(cash()).toBe(2);
  reply('offline');
  show('MYR');
  expect(cash()).toBe(1);
  act(() => void store.dispatch({type: ACTION_TYPES.APP_LOGOUT}));
  expect(cash()).toBe('--');
});

test('who waits for the first answer sees that, but not for longer than ten seconds', async () => {
  const {show} = await open(worth(1), {isAwaited: true});
  expect(isLoading()).toBe(false);
  holdNext(PATH);
  show('USD');
  await wait(9000);
  expect([isLoading(), cash()]).toEqual([true, '--']);
  await wait(2000);
  expect([isLoading(), cash()]).toEqual([false, 1]);
});

test('a screen that was left covers no other one with its overlay, and tells of no failure', async () => {
  const {cover, show} = await open(worth(1), {isAwaited: true});
  const showError = jest.spyOn(Toast, 'showError');
  holdNext(PATH);
  show('USD');
  await wait(100);
  notice();
  cover(true);
  expect(isLoading()).toBe(false);
  act(() => void Loading.show());
  await wait(61_000);
  expect([isLoading(), showError.mock.calls]).toEqual([true, []]);
  act(() => void Loading.hidden());
});

test('the overlay of a lost question goes after ten seconds although another one was answered meanwhile', async () => {
  const {show} = await open(worth(1), {isAwaited: true});
  holdNext(PATH);
  show('USD');
  await wait(5000);
  act(() => emitDeviceEvent(DEVICE_EVENTS.CHAT_ONLINE));
  await wait(5500);
  expect([isLoading(), cash()]).toEqual([false, 1]);
});

test.each([
  ['an answer', 5000],
  ['a failure', 60_000],
])('%s that comes after the user was let go troubles him no more', async (_, later) => {
  const {asked, reading, store} = await open();
  const showError = jest.spyOn(Toast, 'showError');
  const step = jest.fn();
  const answer = holdNext(PATH);
  act(() => store.dispatch(reading.ask(MYR, step)));
  await wait(11_000);
  expect([isLoading(), cash()]).toEqual([false, 1]);
  const before = asked();
  await wait(later);
  answer();
  await wait(100);
  expect([isLoading(), asked() - before, cash()]).toEqual([false, 0, 1]);
  expect(step).not.toHaveBeenCalled();
  expect(showError).not.toHaveBeenCalled();
});

describe('a question of the user', () => {
  test('goes on with its step when the answer is slow', async () => {
    const {reading, store} = await open();
    const step = jest.fn();
    const answer = holdNext(PATH);
    act(() => store.dispatch(reading.ask(MYR, step)));
    await wait(9900);
    holdNext(PATH);
    await wait(2000);
    answer();
    await wait(100);
    expect(step).toHaveBeenCalledTimes(1);
  });

  test.each<[string, boolean]>([
    ['a notice came meanwhile', true],
    ['he has asked another one since', false],
  ])('goes on with its step when %s: %s', async (_, goesOn) => {
    const {reading, store} = await open();
    const answer = holdNext(PATH);
    const step = jest.fn();
    act(() => store.dispatch(reading.ask({Currency: 'THB'}, step)));
    await wait(100);
    if (goesOn) notice();
    else act(() => store.dispatch(reading.ask(MYR)));
    answer();
    await wait();
    expect(step).toHaveBeenCalledTimes(Number(goesOn));
  });

  test('goes on without an answer after ten seconds, if there is another way', async () => {
    const {reading, store} = await open();
    holdNext(PATH);
    const [step, otherwise] = [jest.fn(), jest.fn()];
    act(() => store.dispatch(reading.ask({Currency: 'THB'}, step, otherwise)));
    await wait(9000);
    expect([isLoading(), otherwise.mock.calls.length]).toEqual([true, 0]);
    await wait(1500);
    expect([isLoading(), otherwise.mock.calls.length, step.mock.calls.length]).toEqual([false, 1, 0]);
  });

  test.each(['MYR', 'THB'])('about %s holds the guard of its press, and later questions do not', async (Currency) => {
    const {reading, show, store} = await open();
    const guard = new PressGuard(store.dispatch);
    const answer = holdNext(PATH);
    act(() => guard.run((dispatch) => dispatch(reading.ask({Currency}))));
    expect(guard.isHeld).toBe(true);
    answer();
    show(Currency);
    await wait(1000);
    holdNext(PATH);
    notice();
    await wait(100);
    expect([cash(), guard.isHeld]).toEqual([1, false]);
  });
});
