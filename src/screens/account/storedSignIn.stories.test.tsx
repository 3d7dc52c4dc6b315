import {act, cleanupAsync, render} from '@testing-library/react-native';
import fc from 'fast-check';
import {useContext, type ComponentProps, type ReactNode} from 'react';
import {Provider} from 'react-redux';
import type {InputFieldProps} from '@/components/form/InputField';
import type {SecretForm} from '@/components/form/SecretForm';
import type {UserCardProps} from '@/components/people/UserCard';
import {STORIES_TIMEOUT_MS, tellStories} from '@/core/basics/storiesForTests';
import type {AppButton} from '@/core/look/AppButton';
import {containerHoc} from '@/core/navigation/containerHoc';
import {pushRoute} from '@/core/navigation/navActions';
import {currentPath, mainStack, NavUtil} from '@/core/navigation/navUtil';
import type {PageName} from '@/core/navigation/pages';
import type {ParamsArgument} from '@/core/navigation/params';
import type {AlertOptions} from '@/core/overlay/AlertDialog';
import {CoveredContext} from '@/core/overlay/LayerContext';
import {Loading} from '@/core/overlay/Loading';
import {overlay} from '@/core/overlay/overlay';
import {doSilenceLogin} from '@/core/session/doSilenceLogin';
import {confirmError, isErrorShown} from '@/core/session/globalError';
import {backButtonHandler} from '@/core/start/deviceSignals';
import {AppStorage} from '@/core/storage/appStorage';
import {useAppSelector} from '@/core/store/hooks';
import {makeStore} from '@/core/store/storeForTests';
import type {CodeForm} from '@/domain/oneTimeCode/CodeForm';
import {Channel} from '@/domain/oneTimeCode/codeRules';
import {keyValue} from '@/platform/storage/keyValue';
import {EmailNewScreen} from '../security/codes/NewContactScreens';
import {PasswordChangeScreen} from '../security/secrets/PasswordChangeScreen';
import {AccountChangeScreen} from '../security/settings/AccountChangeScreen';
import {SettingScreen} from '../security/settings/SettingScreen';
import {PasswordSetScreen} from './recovery/PasswordSetScreen';
import {RecoveryType} from './recovery/recoveryParams';
import {UidFindScreen} from './recovery/UidFindScreen';
import {ForcePasswordSetScreen} from './signIn/ForcePasswordSetScreen';
import type {LoginButtons} from './signIn/LoginButtons';
import {LoginScreen} from './signIn/LoginScreen';
import type {SavedAccountList} from './signIn/SavedAccountList';
import {FATES, SignInPlatform, type Fate} from './signInPlatformForTests';

jest.useFakeTimers();

/** What the user can touch on the screen in front, by its properties. */
type Widgets = {
  account: InputFieldProps;
  password: InputFieldProps;
  loginButtons: ComponentProps<typeof LoginButtons>;
  savedAccounts: ComponentProps<typeof SavedAccountList>;
  codeForm: ComponentProps<typeof CodeForm>;
  secretForm: ComponentProps<typeof SecretForm>;
  /** The last button of the settings signs out. */
  lastButton: ComponentProps<typeof AppButton>;
  otherAccount: UserCardProps;
  newLogin: {onPress: () => void};
};

const mockWidgets: Partial<Widgets> = {};

/** Draws nothing. */
function MockWidget<Name extends keyof Widgets>(name: Name, props: Widgets[Name]) {
  if (!useContext(CoveredContext)) mockWidgets[name] = props;
  return null;
}
function mockFrame({children}: {children?: ReactNode}) {
  return children;
}
function mockNothing() {
  return null;
}

jest.mock('@/components/page/Page', () => ({Page: mockFrame}));
jest.mock('./AccountPage', () => ({AccountPage: mockFrame}));
jest.mock('./signIn/LoginFrame', () => ({LoginFrame: mockFrame}));
jest.mock('./LanguageButton', () => ({LanguageButton: mockNothing}));
jest.mock('@/components/notice/NoticeBar', () => ({NoticeBar: mockNothing}));
jest.mock('@/components/rows/SettingRow', () => ({SettingRow: mockNothing}));
jest.mock('@/components/pin/PinKeypadSheet', () => ({PinKeypadSheet: mockNothing}));
jest.mock('@/components/sheets/LanguageSheet', () => ({LanguageSheet: mockNothing}));
jest.mock('@/core/overlay/AlertDialog', () => ({AlertDialog: mockNothing}));
jest.mock('@/components/form/InputField', () => ({
  InputField: (props: InputFieldProps) => MockWidget(props.isSecure ? 'password' : 'account', props),
}));
jest.mock('./signIn/LoginButtons', () => ({
  LoginButtons: (props: Widgets['loginButtons']) => MockWidget('loginButtons', props),
}));
jest.mock('./signIn/SavedAccountList', () => ({
  SavedAccountList: (props: Widgets['savedAccounts']) => MockWidget('savedAccounts', props),
}));
jest.mock('@/domain/oneTimeCode/CodeForm', () => ({
  CodeForm: (props: Widgets['codeForm']) => MockWidget('codeForm', props),
}));
jest.mock('@/components/form/SecretForm', () => ({
  SecretForm: (props: Widgets['secretForm']) => MockWidget('secretForm', props),
}));
jest.mock('@/core/look/AppButton', () => ({
  AppButton: (props: Widgets['lastButton']) => MockWidget('lastButton', props),
}));
jest.mock('@/components/people/UserCard', () => ({
  UserCard: (props: UserCardProps) => (props.infoCallback ? MockWidget('otherAccount', props) : null),
}));
jest.mock('@/core/look/DebouncedTouchable', () => ({
  DebouncedTouchable: (props: Widgets['newLogin']) => MockWidget('newLogin', props),
}));
/** The user agrees to everything. */
jest.mock('@/core/overlay/alerts', () => ({
  tell: (_: object, {confirmAction}: AlertOptions) => confirmAction?.(),
  ask: (_: object, _title: string, confirmAction: () => void) => confirmAction(),
}));

const SCREENS = new Map(
  Object.entries({
    login: LoginScreen,
    forcePasswordSet: ForcePasswordSetScreen,
    uidFind: UidFindScreen,
    passwordSet: PasswordSetScreen,
    setting: SettingScreen,
    accountChange: AccountChangeScreen,
    passwordChange: PasswordChangeScreen,
    emailNew: EmailNewScreen,
  }).map(([name, screen]) => [name, containerHoc(screen)]),
);

function Screens() {
  const routes = useAppSelector(({nav}) => mainStack(nav));
  return routes.map((route) => {
    const Screen = SCREENS.get(route.routeName);
    return Screen && <Screen key={route.key} route={route} />;
  });
}

const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

/** The app on one phone, and the user who knows the right passwords. */
class Phone {
  readonly platform = new SignInPlatform();
  private readonly app = {LoginTimeout: 60, guid: 'ABC123'};
  private store = makeStore({app: this.app});
  private changes = 0;
  /** The screen on which the user has typed his account and password himself. */
  private typedOn?: string;
  /** Whose password the phone must still know, unless a change of it may have been made. */
  readonly remembered = new Set<string>();
  readonly changed = new Set<string>();

  get state() {
    return this.store.getState();
  }

  get route() {
    return NavUtil.getCurrentNav(this.state.nav);
  }

  get isSignedIn() {
    return mainStack(this.state.nav)[0]?.routeName === 'tab';
  }

  async start() {
    globalThis.fetch = this.platform.fetch as typeof fetch;
    this.store = makeStore({app: this.app});
    render(
      <Provider store={this.store}>
        <Screens />
      </Provider>,
    );
    this.typedOn = undefined;
    await act(() => this.store.dispatch(doSilenceLogin()));
    await pass(1100);
  }

  /** Without warning, as a system does that needs the memory. */
  async kill() {
    await cleanupAsync();
    // Their records would keep every phone in memory.
    jest.clearAllMocks();
    const now = Date.now();
    jest.clearAllTimers();
    jest.setSystemTime(now);
    Loading.hidden(true);
    overlay.getEntries().forEach(({id}) => overlay.remove(id));
    this.platform.late = [];
    await pass(0);
  }

  private get screenKey() {
    return currentPath(this.state.nav).at(-1)?.key;
  }

  /** On the screen in front. */
  get hasTyped() {
    return this.typedOn === this.screenKey;
  }

  type(account: string, password: string) {
    this.typedOn = this.screenKey;
    act(() => {
      mockWidgets.account?.onChangeText?.(account);
      mockWidgets.password?.onChangeText?.(password);
    });
  }

  pick(press: () => void) {
    this.typedOn = undefined;
    act(press);
  }

  async back() {
    act(() => void backButtonHandler(this.store)());
    await pass(300);
  }

  /** What covers the screen goes by itself, or by the back button, or when the request has timed out. */
  async isFree() {
    const isCovered = () => overlay.getEntries().length > 0;
    if (isCovered()) await pass(2100);
    if (isCovered()) await this.back();
    if (isCovered()) await pass(60_000);
  }

  async open<To extends PageName>(routeName: To, ...params: ParamsArgument<To>) {
    Object.keys(mockWidgets).forEach((name) => delete mockWidgets[name as keyof Widgets]);
    act(() => void this.store.dispatch(pushRoute(routeName, ...params)));
    // Within half a second of another step a screen takes none.
    await pass(600);
  }

  async touch(fate: Fate, press: () => void) {
    // What is stored could be read there.
    if (this.route === 'login' && !this.hasTyped) expect(mockWidgets.password?.defaultValue).toBe('');
    this.platform.fate = fate;
    this.platform.isTyped = this.hasTyped;
    act(press);
    await pass(1100);
    this.platform.fate = 'answered';
    if (isErrorShown(this.state)) await act(() => this.store.dispatch(confirmError()));
  }

  newPassword = () => `changed${++this.changes}`;
}

type Choice = {fate: Fate; who: 0 | 1; isOn: boolean; remembers: boolean};
type Deed = (phone: Phone, choice: Choice) => Promise<void>;

const signIn: Deed = async (phone, {fate, who, isOn, remembers}) => {
  const {UID, Email, Password} = phone.platform.accounts[who];
  phone.type(isOn ? Email : UID, Password);
  act(() => mockWidgets.loginButtons?.onRemember(remembers));
  await phone.touch(fate, () => mockWidgets.loginButtons?.onSignIn());
  if (remembers && phone.isSignedIn) phone.remembered.add(UID);
};

const signOut: Deed = async (phone, {fate}) => {
  await phone.open('setting');
  await phone.touch(fate, () => mockWidgets.lastButton?.onPress?.());
  // Unless the platform answers, that takes as long as a request may.
  if (phone.isSignedIn) await pass(60_000);
  expect([phone.route, phone.state.user.Token]).toEqual(['login', null]);
};

const signedOut =
  (deed: Deed): Deed =>
  async (phone, choice) => {
    await phone.isFree();
    if (phone.isSignedIn) await signOut(phone, {...choice, fate: 'answered'});
    while (phone.route !== 'login') await phone.back();
    await deed(phone, choice);
  };

const signedIn =
  (deed: Deed): Deed =>
  async (phone, choice) => {
    await phone.isFree();
    if (!phone.isSignedIn) await signedOut(signIn)(phone, {...choice, fate: 'answered'});
    // Unless the platform demands another password first.
    if (phone.isSignedIn) await deed(phone, choice);
  };

const changesPassword = (phone: Phone, {fate}: Choice, uid: string | undefined, send: (password: string) => void) => {
  if (fate !== 'refused') phone.changed.add(uid ?? '');
  return phone.touch(fate, () => send(phone.newPassword()));
};

const DEEDS = {
  signIn: signedOut(signIn),
  signOut: signedIn(signOut),

  /** With whatever the phone has filled in. */
  pressSignIn: signedOut((phone, {fate}) => phone.touch(fate, () => mockWidgets.loginButtons?.onSignIn())),

  /** A name that nobody has. */
  mistypeName: signedOut(async (phone, {who, remembers}) => {
    const {UID, Password} = phone.platform.accounts[who];
    phone.type(`${UID}0`, Password);
    act(() => mockWidgets.loginButtons?.onRemember(remembers));
    await phone.touch('answered', () => mockWidgets.loginButtons?.onSignIn());
  }),

  /** Over the one whose password the phone has filled in. */
  retypeName: signedOut(async (phone, {fate, who, isOn}) => {
    if (phone.hasTyped) return;
    const {UID, Email} = phone.platform.accounts[who];
    act(() => mockWidgets.account?.onChangeText?.(isOn ? Email : UID));
    await phone.touch(fate, () => mockWidgets.loginButtons?.onSignIn());
  }),

  pickSaved: signedOut(async (phone, {fate, who}) => {
    await phone.touch('answered', () => mockWidgets.account?.onFocus?.());
    const saved = mockWidgets.savedAccounts?.accounts.at(who);
    if (!saved) return;
    phone.pick(() => mockWidgets.savedAccounts?.onPick(saved));
    await phone.touch(fate, () => mockWidgets.loginButtons?.onSignIn());
  }),

  mistype: signedOut(async (phone, {fate, who, remembers}) => {
    phone.type(phone.platform.accounts[who].UID, 'mistyped');
    act(() => mockWidgets.loginButtons?.onRemember(remembers));
    await phone.touch(fate, () => mockWidgets.loginButtons?.onSignIn());
  }),

  deleteSaved: signedOut(async (phone, {who}) => {
    await phone.touch('answered', () => mockWidgets.account?.onFocus?.());
    const saved = mockWidgets.savedAccounts?.accounts.at(who);
    if (!saved) return;
    await phone.touch('answered', () => mockWidgets.savedAccounts?.onDelete(saved));
    phone.remembered.delete(saved.UID);
    const last = await AppStorage.getLoginStatus();
    expect(last?.UID === saved.UID && last.Password).toBeFalsy();
    if (phone.hasTyped) return;
    await phone.touch('answered', () => mockWidgets.loginButtons?.onSignIn());
    expect(phone.isSignedIn && phone.state.user.UID).not.toBe(saved.UID);
  }),

  recover: signedOut(async (phone, choice) => {
    const {Email, UID} = phone.platform.accounts[choice.who];
    act(() => mockWidgets.loginButtons?.onForgot());
    await phone.open('uidFind', {type: RecoveryType.PASSWORD});
    await phone.touch('answered', () => {
      const {code, onSubmit} = mockWidgets.codeForm!;
      code.choose(Channel.EMAIL);
      code.typeContact(Email);
      onSubmit();
    });
    await changesPassword(phone, choice, UID, (password) => mockWidgets.secretForm?.onSubmit(password));
  }),

  /** The platform lets the user sign in only after that. */
  changeOnDemand: signedOut(async (phone, choice) => {
    const account = phone.platform.accounts[choice.who];
    account.mustChange = true;
    await signIn(phone, {...choice, fate: 'answered'});
    await changesPassword(phone, choice, account.UID, (password) => mockWidgets.secretForm?.onSubmit(password));
  }),

  /** With the right password, but the user goes no further. */
  stopHalfWay: signedOut(async (phone, choice) => {
    const account = phone.platform.accounts[choice.who];
    account.BandingType = choice.isOn ? 1 : 3;
    await signIn(phone, choice);
    account.BandingType = 0;
  }),

  changePassword: signedIn(async (phone, choice) => {
    const {UID, Password = ''} = phone.platform.find(phone.state.user.UID) ?? {};
    await phone.open('passwordChange');
    await changesPassword(phone, choice, UID, (password) => mockWidgets.secretForm?.onSubmit(Password, password));
  }),

  changeAddress: signedIn(async (phone, {fate}) => {
    await phone.open('emailNew', {});
    await phone.touch(fate, () => {
      const {code, onSubmit} = mockWidgets.codeForm!;
      code.typeContact(`${phone.newPassword()}@x.test`);
      onSubmit();
    });
  }),

  switchAccount: signedIn(async (phone, {fate, isOn}) => {
    await phone.open('accountChange');
    const {otherAccount, newLogin} = mockWidgets;
    await phone.touch(fate, () => (isOn && otherAccount ? otherAccount.infoCallback?.() : newLogin?.onPress()));
  }),

  goBack: (phone) => phone.back(),
  wait: async (_, {isOn}) => pass(isOn ? 2000 : 70_000),

  /** For hours at times, so that the session is no longer good. */
  restart: async (phone, {isOn}) => {
    const wasSignedIn = phone.isSignedIn;
    await phone.kill();
    if (isOn) await pass(2 * 60 * 60_000);
    await phone.start();
    if (!wasSignedIn) expect(phone.route).toBe('login');
  },

  lateAnswersCome: async ({platform}) => {
    platform.late.splice(0).forEach((send) => send());
    await pass(1100);
  },

  platformEndsSessions: async ({platform}) => platform.sessions.clear(),

  changeOnAnotherPhone: async (phone, {who}) => {
    const account = phone.platform.accounts[who];
    phone.changed.add(account.UID);
    phone.platform.changeElsewhere(account, phone.newPassword());
  },
} satisfies Record<string, Deed>;

async function checkOffers({platform, remembered, changed}: Phone) {
  const saved = await AppStorage.getLoginAccounts();
  const last = await AppStorage.getLoginStatus();
  const offers = [...saved, ...(last ? [last] : [])].filter(({Password}) => Password);
  expect(offers.filter(({Account, Password}) => !platform.accepts(Account, Password))).toEqual([]);
  expect(platform.refused).toEqual([]);
  expect(saved.filter(({UID, Password}) => remembered.has(UID) && !changed.has(UID) && !Password)).toEqual([]);
}

const steps = fc.record({
  deed: fc.constantFrom(...(Object.keys(DEEDS) as (keyof typeof DEEDS)[])),
  fate: fc.oneof(fc.constant('answered' as const), fc.constantFrom(...FATES)),
  who: fc.constantFrom(0 as const, 1 as const),
  isOn: fc.boolean(),
  remembers: fc.boolean(),
});

test(
  'what the phone offers to sign in with works or is asked for, and whoever is signed in can sign out',
  () =>
    tellStories(
      steps,
      async (story) => {
        await keyValue.remove('APP_LOGIN');
        await keyValue.remove('APP_LOGIN_ACCOUNT');
        const phone = new Phone();
        try {
          await phone.start();
          for (const {deed, ...choice} of story) {
            await DEEDS[deed](phone, choice);
            await checkOffers(phone);
          }
        } finally {
          await phone.kill();
        }
      },
      {stories: 100},
    ),
  STORIES_TIMEOUT_MS,
);
