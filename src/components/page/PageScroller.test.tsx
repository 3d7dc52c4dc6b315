import {act, render, screen} from '@testing-library/react-native';
import {DeviceEventEmitter, StyleSheet, type ScrollViewProps} from 'react-native';
import {Provider} from 'react-redux';
import {EndRoomContext} from '@/core/navigation/EndRoomContext';
import {END_ROOM} from '@/core/navigation/homeButtonRules';
import {pushRoute, resetTo} from '@/core/navigation/navActions';
import {wait} from '@/core/navigation/routeForTests';
import {AppContainer} from '@/core/start/AppContainer';
import {StartUp} from '@/core/start/startUp';
import {makeStore} from '@/core/store/storeForTests';
import {PageScroller} from './PageScroller';

jest.mock('@/core/start/launch');
jest.useFakeTimers();

test('a page leaves room at its end just while the home button is there, which goes for the keyboard', async () => {
  const store = makeStore();
  store.dispatch(resetTo('tab'));
  store.dispatch(pushRoute('wallet'));
  render(
    <Provider store={store}>
      <AppContainer startUp={new StartUp(store)}>
        <EndRoomContext value>
          <PageScroller testID="page" />
        </EndRoomContext>
      </AppContainer>
    </Provider>,
  );
  const seen = () => {
    const {contentContainerStyle} = screen.getByTestId('page').props as ScrollViewProps;
    return [screen.queryByTestId('home-button') !== null, StyleSheet.flatten(contentContainerStyle)?.paddingBottom];
  };
  const tell = (event: string) => act(() => DeviceEventEmitter.emit(event, {}));
  await wait();
  expect(seen()).toEqual([true, END_ROOM]);
  tell('keyboardDidShow');
  expect(seen()).toEqual([false, undefined]);
  tell('keyboardDidHide');
  await wait();
  expect(seen()).toEqual([true, END_ROOM]);
});
