import {AppState} from 'react-native';

const subscribe = jest.spyOn(AppState, 'addEventListener');
const {onAppStateChange, connectionsAreSound, msInFront} =
  jest.requireActual<typeof import('./appState')>('./appState');
const [[, changeConnections] = [], [, noteReturn] = []] = subscribe.mock.calls;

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
  const found = [await wait()];
  changeConnections?.('background');
  found.push(await wait());
  changeConnections?.('active');
  jest.advanceTimersByTime(400);
  found.push(await wait(), await wait());
  expect(found).toEqual([0, 1000, 600, 0]);
});

test('the time in front begins anew with each return', () => {
  jest.useFakeTimers();
  const before = msInFront();
  noteReturn?.('background');
  noteReturn?.('active');
  jest.advanceTimersByTime(400);
  expect([before, msInFront()]).toEqual([Infinity, 400]);
});
