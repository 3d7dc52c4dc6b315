import {AppState} from 'react-native';

const {onAppStateChange} = jest.requireActual<typeof import('./appState')>('./appState');

test('what only covers the app on an iPhone does not put it away', () => {
  const subscribe = jest.spyOn(AppState, 'addEventListener');
  const listener = jest.fn();
  onAppStateChange(listener);
  for (const state of ['inactive', 'active', 'inactive', 'background', 'active'] as const)
    subscribe.mock.lastCall?.[1](state);
  expect(listener.mock.calls).toEqual([[false], [true]]);
});
