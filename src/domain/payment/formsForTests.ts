import {Children, isValidElement, type Component, type ComponentProps, type ReactNode} from 'react';
import type {NavRoute} from '@/core/navigation/navState';
import type {PageName} from '@/core/navigation/pages';
import type {ResultName} from '@/core/navigation/routeKinds';
import {ScreenTimers} from '@/core/navigation/screenTimers';
import {API_PATHS} from '@/core/network/apiPaths';
import {UpToDate} from '@/core/readings/UpToDate';
import type {AppDispatch, RootState} from '@/core/store/state';
import {CreditTransferInOutScreen} from '@/screens/credit/change/CreditTransferInOutScreen';
import {CreditTransferResultScreen} from '@/screens/credit/change/CreditTransferResultScreen';
import {TransferStatusScreen} from '@/screens/payments/order/TransferStatusScreen';
import {TransferOutScreen} from '@/screens/payments/withdrawal/TransferOutScreen';
import {TransferOutUSDTScreen} from '@/screens/payments/withdrawal/TransferOutUSDTScreen';
import {SendRedPacketGroupScreen, SendRedPacketScreen} from '@/screens/redPacket/chat/SendRedPacketScreens';
import {TransferCurrencyScreen} from '@/screens/wallet/currencies/TransferCurrencyScreen';
import {TransferCurrencyStatusScreen} from '@/screens/wallet/currencies/TransferCurrencyStatusScreen';
import {TransferQzScreen} from '@/screens/wallet/transfer/TransferQzScreen';
import {TransferQzStatusScreen} from '@/screens/wallet/transfer/TransferQzStatusScreen';
import {TransferResultScreen} from '@/screens/wallet/transfer/TransferResultScreen';
import {TransferScreen} from '@/screens/wallet/transfer/TransferScreen';
import {feeOf} from './booksForTests';
import type {Payment} from './Payment';
import type {PinStep} from './PinStep';

/** What a form lets its user do. Only its drawing is pretended. */
export type Form = {
  payment: Pick<Payment<never, never>, 'prepare' | 'hasNews' | 'closeQuestion'>;
  pin: PinStep;
  pay: (amount: number) => void;
};

export type OpenScreen = <Props, Screen>(
  screenClass: {new (props: Props): Screen; select?: (state: RootState) => object},
  routeName: PageName,
  params: object,
) => Screen;

const chat = (id: string) => ({id, chatId: id, chatCode: id, groupId: 5, membersNum: 3});
const packet = (amount: number) => ({kind: 1, count: '1', amount: String(amount), greeting: ''}) as const;
const CARD = {Id: 7, BankName: 'Maybank', BankCard: '51401231', BankAccountName: 'Aisyah'};

/** By the name that a story gives it. */
export const FORMS = {
  'transfer to A': transferTo('A'),
  'transfer to B': transferTo('B'),
  'cash for the kiosk': {
    api: API_PATHS.API_TRANSFER_AMOUNT_QZ,
    payee: 'K',
    open(openScreen: OpenScreen): Form {
      const params = {QrDesc: 'K', Currency: 'MYR', AccountBalance: 9000};
      const screen = openScreen(TransferQzScreen, 'transferQz', params);
      const pay = (amount: number) => {
        screen['amount'].set(String(amount));
        screen['handleTransferVerify']();
      };
      return {payment: screen['payment'], pin: screen['pin'], pay};
    },
  },
  exchange: {
    api: API_PATHS.API_TRANSFER_EXCHANGE,
    payee: 'USD',
    open(openScreen: OpenScreen): Form {
      const params = {SourceCurrency: 'MYR', TargetCurrency: 'USD', List: []};
      const screen = openScreen(TransferCurrencyScreen, 'transferCurrency', params);
      const pay = (amount: number) => {
        screen['changeAmount'](String(amount));
        screen['handlePayTipsShow']();
      };
      return {payment: screen['payment'], pin: screen['pin'], pay};
    },
  },
  withdrawal: {
    api: API_PATHS.API_WITHDRAW,
    payee: '7',
    open(openScreen: OpenScreen): Form {
      const params = {Currency: 'MYR', RealName: 'Aisyah', BankList: [CARD], AccountBalance: 9000};
      return withdrawalFrom(openScreen(TransferOutScreen, 'transferOut', params));
    },
  },
  'withdrawal in USDT': {
    api: API_PATHS.API_WITHDRAW,
    payee: 'T9x',
    open(openScreen: OpenScreen): Form {
      const screen = openScreen(TransferOutUSDTScreen, 'transferOutUSDT', {Currency: 'MYR', AccountBalance: 9000});
      screen['handleAddress']('T9x');
      return withdrawalFrom(screen);
    },
  },
  'credit for A': creditFor('A', 0),
  'credit back from A': creditFor('A', 1),
  'packet to P': packetTo('P', SendRedPacketScreen),
  'packet to Q': packetTo('Q', SendRedPacketScreen),
  'packet to the group': packetTo('G', SendRedPacketGroupScreen),
};
export type FormName = keyof typeof FORMS;

function withdrawalFrom(screen: TransferOutScreen | TransferOutUSDTScreen): Form {
  const pay = (amount: number) =>
    screen['handleTransferOut']({amount: amount.toFixed(2), fee: feeOf(amount).toFixed(2)});
  return {payment: screen['payment'], pin: screen['pin'], pay};
}

function transferTo(payee: string) {
  const open = (openScreen: OpenScreen): Form => {
    const screen = openScreen(TransferScreen, 'transfer', {UserId: payee});
    const pay = (amount: number) => {
      screen['changeAmount'](String(amount));
      screen['handleTransferVerify']();
    };
    return {payment: screen['payment'], pin: screen['pin'], pay};
  };
  return {api: API_PATHS.API_TRANSFER_AMOUNT, payee, open};
}

function creditFor(payee: string, type: number) {
  const open = (openScreen: OpenScreen): Form => {
    const params = {UserId: payee, FullName: payee, type, MemberBalance: 9000, PlayerBalance: 9000};
    const screen = openScreen(CreditTransferInOutScreen, 'C_TransferInOut', params);
    return {
      payment: screen['payment'],
      pin: screen['pin'],
      pay: (amount) => screen['submit'](amount.toFixed(2)),
    };
  };
  return {api: API_PATHS.API_PLAYER_CREDIT_CHANGE, payee, open, sign: type ? -1 : 1};
}

function packetTo(payee: string, screenClass: typeof SendRedPacketScreen | typeof SendRedPacketGroupScreen) {
  const open = (openScreen: OpenScreen): Form => {
    const screen = openScreen<never, SendRedPacketScreen | SendRedPacketGroupScreen>(screenClass, 'sendRedPacket', {
      chat: chat(payee),
    });
    return {payment: screen['payment'], pin: screen['pin'], pay: (amount) => screen['submit'](packet(amount))};
  };
  return {api: API_PATHS.API_RED_BAG_SEND, payee, open};
}

/** Lets a screen live without being drawn: its state changes at once, and its properties follow the store. */
export function draw<Screen>(screen: Screen, props: () => object): Screen {
  const component = screen as Component<object, object>;
  Object.defineProperty(component, 'props', {get: props});
  type Change = Record<string, unknown> | ((state: object, props: object) => object);
  const enqueueSetState = (_: unknown, change: Change, done?: () => void) => {
    const {state} = component;
    component.state = {...state, ...(typeof change === 'function' ? change(state, component.props) : change)};
    component.componentDidUpdate?.(component.props, state);
    done?.call(component);
  };
  Object.assign(component, {updater: {enqueueSetState}});
  component.componentDidMount?.();
  return screen;
}

type Watched = Pick<ComponentProps<typeof UpToDate<object, object>>, 'reading' | 'about'>;

function readingsIn(node: ReactNode): Watched[] {
  if (!isValidElement<{children?: ReactNode}>(node)) return [];
  if (node.type === UpToDate) return [node.props as unknown as Watched];
  return Children.toArray(node.props.children).flatMap(readingsIn);
}

/** Keeps true what the screen would draw now, until the function that it returns is called. */
export function watchReadings(screen: Component, dispatch: AppDispatch) {
  const endings = readingsIn(screen.render()).map(({reading, about}) => dispatch(reading.watch(about, dispatch, {})));
  return () => endings.forEach((end) => end());
}

type ResultScreen = new (props: never) => Component;

const RESULTS: Partial<Record<PageName, ResultScreen>> = {
  transferResult: TransferResultScreen,
  transferQzStatus: TransferQzStatusScreen,
  transferCurrencyStatus: TransferCurrencyStatusScreen,
  transferStatus: TransferStatusScreen,
  C_TransferResult: CreditTransferResultScreen,
} satisfies Record<Exclude<ResultName, 'redSendStatus' | 'C_AddCreditPlayerSuccess'>, ResultScreen>;

type Drawn = {children?: ReactNode | ((params: unknown) => ReactNode); params?: unknown; onDone?: () => void};

function doneIn(node: ReactNode): (() => void) | undefined {
  if (!isValidElement<Drawn>(node)) return undefined;
  const {children, params, onDone} = node.props;
  return onDone ?? doneIn(typeof children === 'function' ? children(params) : children);
}

/** The one way out of a page that tells of a payment. Says whether the route is such a page. */
export function pressDone(route: NavRoute, dispatch: AppDispatch) {
  const screenClass = RESULTS[route.routeName];
  if (!screenClass) return false;
  const props = {route, params: route.params, theme: 'normal', dispatch, timers: new ScreenTimers()};
  doneIn(new screenClass(props as never).render())?.();
  return true;
}
