/*
 * Mounts the tab bar over a test store, opens the centre menu with a long press, and then moves
 * through the app by dispatching navigation actions. Each case checks two results of the same
 * steps: the menu is gone, and the expected tab is marked as selected. The bar gets its route from
 * the store, as no navigator is mounted.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {Provider} from 'react-redux';
import {bindScreen} from '@/core/navigation/containerHoc';
import {jumpToTab, navigateTo, popRoute, pushRoute, resetTo} from '@/core/navigation/navActions';
import {mainStack} from '@/core/navigation/navUtil';
import {wait} from '@/core/navigation/routeForTests';
import {sendRequest} from '@/core/network/sendRequest';
import {OverlayHost} from '@/core/overlay/OverlayHost';
import type {AppAction} from '@/core/store/actions';
import {useAppSelector} from '@/core/store/hooks';
import {makeStore} from '@/core/store/storeForTests';
import {MainTabBar} from './MainTabBar';

jest.mock('../session/Session');
jest.mock('@/core/network/sendRequest');
jest.useFakeTimers();

const BoundBar = bindScreen(MainTabBar);

function Bar() {
  // The tab set is the bottom route of the main stack, so it stays in place when screens are
  // pushed above it. That is why the last case still finds Games highlighted.
  const tabSet = useAppSelector(({nav}) => mainStack(nav)[0]);
  return tabSet && <BoundBar route={tabSet} />;
}

test.each<[string, AppAction[], string]>([
  ['a jump to a tab', [navigateTo('my')], 'Me'],
  ['a page inside a tab', [pushRoute('wallet'), navigateTo('chatContacts')], 'Contacts'],
  ['a tab turned below a screen', [pushRoute('wallet'), jumpToTab('home'), popRoute()], 'System'],
  ['a screen above the tabs', [pushRoute('redReceive', {type: 1, code: 'LUCKY1', angPaoInfo: {}})], 'Games'],
])('%s closes the centre menu, and the tab that shows is highlighted', async (_, steps, highlighted) => {
  // The menu opens only once this request has settled, so the mock has to answer.
  jest.mocked(sendRequest).mockResolvedValue({kind: 'envelope', envelope: {Status: 'S100', Data: {}}});
  const store = makeStore({user: {Token: 'token', Code: '1', UserType: 11}});
  store.dispatch(resetTo('tab'));
  render(
    <Provider store={store}>
      <OverlayHost>
        <Bar />
      </OverlayHost>
    </Provider>,
  );
  fireEvent(screen.getByRole('tab', {name: 'Games'}), 'longPress');
  await wait();
  expect(screen.getByLabelText('Events')).toBeTruthy();

  act(() => steps.forEach((step) => store.dispatch(step)));
  await wait();
  expect(screen.queryByLabelText('Events')).toBeNull();
  // `getByRole` throws when several elements match, so this also proves that no second tab is
  // selected.
  expect(screen.getByRole('tab', {selected: true})).toBe(screen.getByRole('tab', {name: highlighted}));
});
