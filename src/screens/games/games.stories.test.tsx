import fc from 'fast-check';
import {isValidElement, type ReactNode} from 'react';
import type {TextInputProps} from 'react-native';
import {Provider} from 'react-redux';
import {create, type ReactTestRenderer, type ReactTestRendererJSON} from 'react-test-renderer';
import {exact} from '@/components/money/amount';
import {inFull} from '@/components/money/moneyFormat';
import {STORIES_TIMEOUT_MS, tellStories} from '@/core/basics/storiesForTests';
import type {AppButtonProps} from '@/core/look/AppButton';
import {containerHoc} from '@/core/navigation/containerHoc';
import {goBack, goHome, popRoute, pushRoute, resetTo} from '@/core/navigation/navActions';
import {currentPath, mainStack, openModals} from '@/core/navigation/navUtil';
import type {RequestDescription} from '@/core/network/callApi';
import {silently} from '@/core/network/showFailure';
import {Loading, LoadingBox} from '@/core/overlay/Loading';
import {overlay} from '@/core/overlay/overlay';
import {Toast} from '@/core/overlay/Toast';
import {DEVICE_EVENTS, emitDeviceEvent} from '@/core/store/deviceEvents';
import {useAppSelector} from '@/core/store/hooks';
import {makeStore} from '@/core/store/storeForTests';
import {doUserInfoGet} from '@/domain/user/accountCalls';
import type {WebFrameProps} from '@/platform/views/WebFrame.types';
import {CODES, CreditPlatform, FATES, PATHS} from './creditPlatformForTests';
import {GameScreen} from './inGame/GameScreen';
import {CreditGamesScreen} from './lobby/CreditGamesScreen';
import {GamesScreen} from './lobby/GamesScreen';
import type {LobbyViewProps} from './lobby/LobbyView';
import {CreditGamePreScreen} from './preGame/CreditGamePreScreen';
import {GamePreScreen} from './preGame/GamePreScreen';

jest.useFakeTimers();

// The drawing is pretended: what the widgets are given stands here, and is called as a finger would.
const mockDrawn: {
  lobby?: LobbyViewProps;
  button?: AppButtonProps;
  field?: TextInputProps;
  page?: WebFrameProps;
  close?: {onPress: () => void};
} = {};
jest.mock('./lobby/LobbyView', () => ({LobbyView: (props: LobbyViewProps) => (mockDrawn.lobby = props).infoRow}));
jest.mock('./lobby/LobbyGuideOverlay', () => ({LobbyGuideOverlay: () => null}));
jest.mock('./inGame/gameScreenParts', () => ({
  GameFrame: ({children}: {children: ReactNode}) => children,
  CloseButton: (props: {onPress: () => void}) => void (mockDrawn.close = props),
  CashOutPage: () => null,
  LoadingText: () => null,
}));
jest.mock('@/components/navBar/NavBar', () => ({NavBar: ({right}: {right: ReactNode}) => right}));
jest.mock('@/components/page/Page', () => ({Page: ({children}: {children: ReactNode}) => children}));
jest.mock('@/core/look/AppButton', () => ({
  AppButton: Object.assign((props: AppButtonProps) => void (mockDrawn.button = props), {type: {DISABLED: 'DISABLED'}}),
}));
jest.mock('@/core/look/TextInput', () => ({TextInput: (props: TextInputProps) => void (mockDrawn.field = props)}));
jest.mock('@/platform/views/WebFrame', () => ({WebFrame: (props: WebFrameProps) => void (mockDrawn.page = props)}));
/** The user means what he does. */
jest.mock('@/core/overlay/alerts', () => ({
  ask: (_screen: unknown, _title: string, confirm: () => void) => confirm(),
  tell: () => {},
}));
let mockPlatform: CreditPlatform;
jest.mock('@/core/network/sendRequest', () => ({
  sendRequest: (description: RequestDescription, {headers}: {headers: Record<string, string>}) =>
    mockPlatform.send(description, parseInt(headers.Authorization?.split(' ')[1] ?? '')),
}));

const AREAS = {
  cash: {
    UserType: 11,
    tabs: 'tab',
    preGame: 'gamePre',
    bar: (currency: string, code: string) => `[${currency}]${code}Playing`,
    balance: /Cash(?: balance \(\w+\)：| \w+ )([\d.,-]+)/,
    screens: {games: containerHoc(GamesScreen), gamePre: containerHoc(GamePreScreen), game: containerHoc(GameScreen)},
  },
  credit: {
    UserType: 15,
    tabs: 'C_tabs',
    preGame: 'C_GamePre',
    bar: (_: string, code: string) => `[${code}] Playing`,
    balance: /Credit Points(?:：| )([\d.,-]+)/,
    screens: {
      ...{games: containerHoc(CreditGamesScreen), C_GamePre: containerHoc(CreditGamePreScreen)},
      game: containerHoc(GameScreen),
    },
  },
} as const;

/** React draws in its own time, which is not pretended. */
const drawn = () =>
  new Promise((then) => jest.requireActual<typeof import('node:timers')>('node:timers').setImmediate(then));

const isLoading = () =>
  overlay.getEntries().some(({element}) => isValidElement(element) && element.type === LoadingBox);

type Node = NonNullable<ReactTestRendererJSON['children']>[number];
const wordsOf = (node: Node): string => (typeof node === 'string' ? node : (node.children ?? []).map(wordsOf).join(''));

/** To the next request of a kind. */
const HAPPENINGS: Partial<Record<string, () => void>> = Object.fromEntries(
  Object.entries(PATHS).flatMap(([name, path]) =>
    FATES.map((fate) => [`${name} ${fate}`, () => void mockPlatform.fates.set(path, fate)]),
  ),
);

class Phone {
  private view?: ReactTestRenderer;
  private store = makeStore();
  /** What the user has typed on the page before a game, until something may take it away. */
  private typed?: {page: string; amount: string};

  constructor(private readonly area: (typeof AREAS)[keyof typeof AREAS]) {
    this.restart();
  }

  private get front() {
    return currentPath(this.store.getState().nav).at(-1);
  }

  private get currency() {
    return this.store.getState().user.Currency;
  }

  private get amount() {
    return mockDrawn.field?.readOnly ? '0' : exact(mockDrawn.field?.value).toFixed();
  }

  private restart() {
    this.end();
    this.typed = undefined;
    const {UserType, tabs, screens} = this.area;
    const Token = String(mockPlatform.newSession());
    this.store = makeStore({
      user: {Token, Code: '1', UserId: '1', UserType},
      app: {showMoney: true, Currency: [{Currency: 'MYR'}, {Currency: 'USD'}]},
    });
    this.readAccount();
    const tilesOfLastVisit = CODES.map((code, PlatformId) => ({PlatformCode: code, PlatformId, Name: code}));
    this.store.dispatch({type: 'APP_GAME_LIST', payload: tilesOfLastVisit, isLocal: true});
    this.store.dispatch(resetTo(tabs));
    const known: Partial<Record<string, ReturnType<typeof containerHoc>>> = screens;
    function Screens() {
      const nav = useAppSelector((state) => state.nav);
      const lobby = mainStack(nav)[0]?.routes?.find(({routeName}) => routeName === 'games');
      return [lobby, ...mainStack(nav).slice(1), ...openModals(nav)].map((route) => {
        const Screen = route && known[route.routeName];
        return Screen && <Screen key={route.key} route={route} />;
      });
    }
    this.view = create(
      <Provider store={this.store}>
        <Screens />
      </Provider>,
    );
  }

  /** As the session does. Without it the main currency is unknown. */
  private readAccount() {
    if (this.currency) return;
    this.store.dispatch(doUserInfoGet(undefined, silently));
    setTimeout(() => this.readAccount(), 5000);
  }

  private async signInAgain() {
    const {user, app} = this.store.getState();
    Loading.hidden(true);
    this.store.dispatch(resetTo('login'));
    this.store.dispatch({type: 'APP_LOGOUT'});
    this.typed = undefined;
    await jest.advanceTimersByTimeAsync(1000);
    const session = {...user, Token: `${user.Token}+`, Currency: mockPlatform.main, CurrencyList: app.Currency};
    this.store.dispatch({type: 'APP_GET_USER', payload: session});
    this.store.dispatch(resetTo(this.area.tabs));
  }

  /** Without warning: nothing of the app runs on. */
  end() {
    this.store.dispatch({type: 'APP_LOGOUT'});
    this.view?.unmount();
    Loading.hidden(true);
    const now = Date.now();
    jest.clearAllTimers();
    jest.setSystemTime(now);
  }

  private open(code: string) {
    const tile = this.store.getState().game.GameList.find(({PlatformCode}) => PlatformCode === code);
    if (tile) mockDrawn.lobby?.onPlatform(tile);
  }

  private async type(text: string) {
    if (mockDrawn.field?.readOnly) return;
    mockDrawn.field?.onChangeText?.(text);
    await drawn();
    if (this.front) this.typed = {page: this.front.key, amount: this.amount};
  }

  private press() {
    const {title, type, onPress} = mockDrawn.button ?? {};
    if (type === 'DISABLED') return;
    const {PlatformCode = ''}: {PlatformCode?: string} = this.front?.params ?? {};
    if (title === 'Start Game') mockPlatform.start(PlatformCode, Number(this.amount));
    else this.typed = undefined;
    onPress?.();
  }

  /** He doesn't wait for the balance. */
  private async startAtOnce() {
    mockPlatform.fates.set(PATHS.OFFER, 'slow');
    this.open('PG');
    await jest.advanceTimersByTimeAsync(500);
    await drawn();
    if (this.front?.routeName !== this.area.preGame) return;
    await this.type('50');
    this.press();
  }

  private goOn() {
    const name = this.front?.routeName;
    if (isLoading()) return;
    if (name === 'games') this.open('PG');
    else if (name === 'game') mockDrawn.close?.onPress();
    else this.press();
  }

  private async visit(page: 'wallet' | 'redReceiveCode') {
    this.store.dispatch(pushRoute(page, {}));
    await jest.advanceTimersByTimeAsync(2000);
    if (page === 'wallet') {
      mockPlatform.pay('MYR', 500);
      this.typed = undefined;
    }
    this.store.dispatch(popRoute());
  }

  private choose(currency: string) {
    const menu = jest.spyOn(Toast, 'showPopMenuCurrency');
    const chip = mockDrawn.lobby?.barRight;
    if (isValidElement<{onPress: () => void}>(chip)) chip.props.onPress();
    menu.mock.lastCall?.[2](['MYR', 'USD'].indexOf(currency));
    menu.mockRestore();
  }

  private readonly steps: Record<string, Partial<Record<string, () => unknown>>> = {
    anywhere: {
      'the app was away': () => {
        mockPlatform.whileAsleep();
        emitDeviceEvent(DEVICE_EVENTS.ACCOUNT_CHANGED);
      },
      'another phone has begun a game meanwhile': () => {
        if (!mockPlatform.seat) mockPlatform.enter('AG', 'MYR', 100, false);
        emitDeviceEvent(DEVICE_EVENTS.ACCOUNT_CHANGED);
      },
      'another phone has ended the game meanwhile': () => {
        mockPlatform.leave();
        emitDeviceEvent(DEVICE_EVENTS.ACCOUNT_CHANGED);
      },
      'money comes': () => {
        mockPlatform.pay('MYR', 500);
        emitDeviceEvent(DEVICE_EVENTS.ACCOUNT_CHANGED);
      },
      'he pays elsewhere': () => {
        if ((mockPlatform.wallets.MYR ?? 0) >= 300) mockPlatform.pay('MYR', -300);
        emitDeviceEvent(DEVICE_EVENTS.ACCOUNT_CHANGED);
      },
      'the app is killed and started': () => this.restart(),
      'the clock is put right': () => mockPlatform.putClockRight(),
      'he signs out and in': () => this.signInAgain(),
      'the network goes': () => (mockPlatform.isOnline = false),
      'the network comes': () => (mockPlatform.isOnline = true),
      onwards: () => this.goOn(),
      'five seconds pass': () => jest.advanceTimersByTimeAsync(5000),
      'ten seconds pass': () => jest.advanceTimersByTimeAsync(10_000),
      'a minute passes': () => jest.advanceTimersByTimeAsync(60_000),
      Back: () => {
        Loading.hidden(true);
        this.store.dispatch(goBack());
      },
    },
    games: {
      ...Object.fromEntries(CODES.map((code) => [`open ${code}`, () => this.open(code)])),
      quit: () => mockDrawn.lobby?.playingText && mockDrawn.lobby.onQuit(),
      'start at once': () => this.startAtOnce(),
      'to ringgit': () => this.choose('MYR'),
      'to dollars': () => this.choose('USD'),
      'the Games tab': () => emitDeviceEvent(DEVICE_EVENTS.GAMES_ALL),
    },
    preGame: {
      'type 50': () => this.type('50'),
      'type 5000': () => this.type('5000'),
      press: () => this.press(),
      'a look at the wallet': () => this.visit('wallet'),
      "a packet's link": () => this.visit('redReceiveCode'),
      home: () => {
        this.store.dispatch(goHome());
        emitDeviceEvent(DEVICE_EVENTS.GAMES_ALL);
      },
    },
    game: {
      close: () => mockDrawn.close?.onPress(),
      'the page ends the game': () => mockDrawn.page?.onMessage?.('GAME_LOGOUT_WEB', false),
    },
  };

  /** What can't be done where the user is does nothing. */
  async live(name: string) {
    HAPPENINGS[name]?.();
    const {front} = this;
    const place = front?.routeName === this.area.preGame ? 'preGame' : (front?.routeName ?? '');
    const step = this.steps.anywhere?.[name] ?? (isLoading() ? undefined : this.steps[place]?.[name]);
    await step?.();
    await jest.advanceTimersByTimeAsync(500);
    await drawn();
    if (mockPlatform.seat) this.typed = undefined;
    if (this.typed && this.typed.page === this.front?.key) expect(this.amount).toBe(this.typed.amount);
  }

  /** What the user can see, and what he would have to. */
  look() {
    const {seat, wallets} = mockPlatform;
    const {routeName = '', params} = this.front ?? {};
    const screen = [this.view?.toJSON()].flat().find((each) => each?.props.testID === `screen-${routeName}`);
    const balance = screen && this.area.balance.exec(wordsOf(screen))?.[1];
    const truth = inFull(wallets[this.currency], this.currency);
    if (routeName === 'game') return [isLoading(), false];
    if (routeName === 'games') {
      const playing = seat && this.area.bar(seat.currency, seat.code);
      return [
        [isLoading(), balance, mockDrawn.lobby?.playingText],
        [false, truth, playing],
      ];
    }
    const {PlatformCode}: {PlatformCode?: string} = params ?? {};
    const isHere = seat?.code === PlatformCode && seat?.currency === this.currency;
    return [
      [isLoading(), balance, mockDrawn.button?.title],
      [false, truth, isHere ? 'Quit Game' : 'Start Game'],
    ];
  }
}

const STEPS = [
  ...['the app was away', 'another phone has begun a game meanwhile', 'another phone has ended the game meanwhile'],
  ...['money comes', 'the app is killed and started', 'the network goes', 'the network comes', 'five seconds pass'],
  ...['ten seconds pass', 'a minute passes', 'Back', 'open PG', 'open AG', 'quit', 'to ringgit', 'to dollars', 'home'],
  ...['the Games tab', 'type 50', 'type 5000', 'press', 'a look at the wallet', "a packet's link", 'close'],
  ...['the page ends the game', 'he pays elsewhere', 'he signs out and in', 'start at once'],
  'the clock is put right',
];

const step = fc.oneof(
  // Into a game, and out again: most stories would otherwise never get there.
  {weight: 3, arbitrary: fc.constant('onwards')},
  {weight: 4, arbitrary: fc.constantFrom(...STEPS)},
  {weight: 2, arbitrary: fc.constantFrom(...Object.keys(HAPPENINGS))},
);

async function live(area: keyof typeof AREAS, story: string[]) {
  mockPlatform = new CreditPlatform();
  const phone = new Phone(AREAS[area]);
  try {
    await jest.advanceTimersByTimeAsync(1000);
    for (const name of story) await phone.live(name);
    await mockPlatform.settle();
    await drawn();
    const [seen, truth] = phone.look();
    expect(seen).toEqual(truth);
    expect(mockPlatform.faults).toEqual([]);
  } finally {
    phone.end();
  }
}

test.each(['cash', 'credit'] as const)(
  'a player with %s always finds his money, and plays with what he has typed',
  (area) => tellStories(step, (story) => live(area, story), {stories: 60}),
  STORIES_TIMEOUT_MS,
);

const KILLED = ['the app is killed and started', ...Array<string>(3).fill('the network comes'), 'onwards'];
const CLOCK = 'the clock is put right';

test.each<[keyof typeof AREAS, string[]]>([
  ['cash', KILLED],
  ['credit', KILLED],
  ['cash', [CLOCK, ...KILLED]],
  ['cash', ['a minute passes', CLOCK]],
])('a login under way is not made twice (%s, then %j)', (area, meanwhile) =>
  live(area, ['five seconds pass', 'onwards', 'LOGIN late', 'press', ...meanwhile, 'five seconds pass', 'press']),
);

test.each(['cash', 'credit'] as const)(
  'a game that is started before the balance has come begins (%s)',
  async (area) => {
    await live(area, ['five seconds pass', 'start at once']);
    expect(mockPlatform.seat?.credit).toBe(50);
  },
);
