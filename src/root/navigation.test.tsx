import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {BackHandler} from 'react-native';
import {Provider} from 'react-redux';
import {NavBar} from '@/components/navBar/NavBar';
import {TextInput} from '@/core/look/TextInput';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {BaseTabBar} from '@/core/navigation/BaseTabBar';
import {HigherAppContainer} from '@/core/navigation/HigherAppContainer';
import {goBack, jumpToTab} from '@/core/navigation/navActions';
import type {PageName} from '@/core/navigation/pages';
import type {RouteTable} from '@/core/navigation/routeTable';
import type {AppAction} from '@/core/store/actions';
import {configureStore} from './store';

let mounted: string[] = [];
beforeEach(() => (mounted = []));

class Note extends BaseScreen {
  componentDidMount() {
    mounted.push(this.props.route.routeName);
  }

  render() {
    return (
      <TextInput
        testID="note"
        aria-label={this.props.route.routeName}
        placeholder={JSON.stringify(this.props.params)}
      />
    );
  }
}

class BarOnly extends BaseScreen {
  render() {
    return <NavBar theme={this.props.theme} />;
  }
}

class Bar extends BaseTabBar {
  componentDidMount() {
    mounted.push(`bar of ${this.props.route.routeName}`);
  }

  componentWillUnmount() {
    mounted.push(`end of ${this.props.route.routeName}`);
  }

  render() {
    return <TextInput aria-label={`bar on ${this.props.route.index}`} />;
  }
}

class Hasty extends BaseScreen {
  componentDidMount() {
    this.props.dispatch(reset('tab'));
  }

  render() {
    return null;
  }
}

const note = {screen: () => Note};
const tabs = {home: note, chatContacts: note, mucContacts: note, games: note, transferRecord: note, my: note};
const reset = (routeName: PageName): AppAction => ({type: 'Navigation/RESET', routeName});
const push = (routeName: PageName): AppAction => ({type: 'Navigation/PUSH', routeName});

function start(screens: RouteTable['screens'] = {}) {
  const store = configureStore();
  const table: RouteTable = {
    screens: {splash: note, login: note, wallet: note, game: note, ...screens},
    tabSets: {tab: tabs, C_tabs: tabs, C_P_tabs: tabs},
    tabBar: {screen: () => Bar},
  };
  render(
    <Provider store={store}>
      <HigherAppContainer routes={table} />
    </Provider>,
  );
  return (...actions: AppAction[]) => actions.forEach((action) => act(() => void store.dispatch(action)));
}

/** What a screen reader finds. */
function expectShown(routeName: PageName) {
  expect(screen.getByTestId('note')).toHaveAccessibleName(routeName);
}

test('a reset ends a tab set with its bar, and the next one starts afresh on the games tab', () => {
  const go = start();
  go(reset('tab'), jumpToTab('my'));
  expectShown('my');
  expect(screen.getByLabelText('bar on 4')).toBeOnTheScreen();
  go(reset('login'));
  expectShown('login');
  go(reset('C_tabs'));
  expectShown('games');
  expect(screen.getByLabelText('bar on 2')).toBeOnTheScreen();
  expect(mounted).toEqual(['splash', 'games', 'bar of tab', 'my', 'end of tab', 'login', 'games', 'bar of C_tabs']);
});

test('screens stay mounted under other tabs, cards and modals, and receive new parameters', () => {
  const go = start();
  go(reset('tab'), jumpToTab('contacts'), push('game'), push('wallet'));
  expectShown('game');
  go(goBack());
  expectShown('wallet');
  go({type: 'Navigation/NAVIGATE', routeName: 'games', params: {platform: 7}});
  expectShown('games');
  expect(screen.getByPlaceholderText('{"platform":7}')).toBeOnTheScreen();
  expect(mounted).toEqual(['splash', 'games', 'bar of tab', 'chatContacts', 'game', 'wallet']);
});

test('a first screen may move on while it mounts', () => {
  start({splash: {screen: () => Hasty}});
  expectShown('games');
});

test("the bar's arrow closes a screen without calling its callback, and the library never listens for the back button", () => {
  const listen = jest.spyOn(BackHandler, 'addEventListener');
  const callback = jest.fn();
  const go = start({bank: {screen: () => BarOnly}});
  go({type: 'Navigation/PUSH', routeName: 'bank', params: {callback}});
  fireEvent.press(screen.getByRole('button', {name: 'Back'}));
  expectShown('splash');
  expect(callback).not.toHaveBeenCalled();
  expect(listen).not.toHaveBeenCalled();
});
