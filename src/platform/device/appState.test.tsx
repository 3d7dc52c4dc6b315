import {AppState, type AppStateStatus} from 'react-native';

const subscribe = jest.spyOn(AppState, 'addEventListener');
const {onAppStateChange, connectionsAreSound, msInFront} =
  jest.requireActual<typeof import('./appState')>('./appState');
const [[, noteChange] = []] = subscribe.mock.calls;

function change(state: AppStateStatus) {
  Object.assign(AppState, {currentState: state});
  noteChange?.(state);
}

test('what only covers the app on an iPhone does not put it away', () => {
  const listener = jest.fn();
  onAppStateChange(listener);
  for (const state of ['inactive', 'active', 'inactive', 'background', 'active'] as const)
    subscribe.mock.lastCall?.[1](state);
  expect(listener.mock.calls).toEqual([[false], [true]]);
});

test('an iPhone sends nothing in the first second after a return, nor when a link brings the app back', async () => {
  jest.useFakeTimers();
  async function wait() {
    const before = Date.now();
    let end = 0;
    void connectionsAreSound().then(() => (end = Date.now()));
    await jest.advanceTimersByTimeAsync(2000);
    return end - before;
  }
  expect(msInFront()).toBe(Infinity);
  const found = [await wait()];
  change('background');
  found.push(await wait());
  change('active');
  jest.advanceTimersByTime(400);
  expect(msInFront()).toBe(400);
  found.push(await wait(), await wait());
  expect(found).toEqual([0, 1000, 600, 0]);
});

test('an iPhone that falls asleep while it waits for that second waits again', async () => {
  jest.useFakeTimers();
  change('background');
  const send = jest.fn();
  void connectionsAreSound().then(send);
  // The timer is due at once, and the return is told later.
  jest.setSystemTime(Date.now() + 3_600_000);
  await jest.advanceTimersByTimeAsync(1000);
  change('active');
  await jest.advanceTimersByTimeAsync(900);
  expect(send).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(100);
  expect(send).toHaveBeenCalled();
});
