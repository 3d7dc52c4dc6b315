import {DataCipher} from '@/core/basics/dataCipher';
import {APP_CONSTANTS} from '@/core/config/constants';
import {storedUuid} from '@/core/database/storedUuid';
import {appRecord} from '@/platform/appRecord';
import {reportError} from '@/platform/services/crashReports';
import {KeyValueStore} from './keyValueStore';

export type SavedAccount = {
  /** As typed at sign-in, in upper case. */
  Account: string;
  Password: string;
  AvatarId: number;
  AvatarImg: string;
  NickName: string;
  UID: string;
  IsRemember: boolean;
  /** Names the change that the password may have gone through. While it stands, the password is given to nobody. */
  PasswordChange?: string;
};

/** The last sign-in. Its `Account` keeps the letter case that was typed. */
export type LoginRecord = SavedAccount & {
  /** ISO 8601. Empty after a logout, like `Token`. */
  LoginTime: string;
  Token: string;
};

/** The `HashValue` of the installed pack of each `ResourceType`. */
type AssetsVersion = Record<string, string>;
export type HomeButtonPosition = {x: number; y: number};
type ScreenSettings = Record<string, unknown>;

const KEYS = {
  login: 'APP_LOGIN',
  accounts: 'APP_LOGIN_ACCOUNT',
  language: 'APP_LANGUAGE_NEW',
  uuid: 'APP_UUID',
  assetsVersion: 'APP_ASSETS_VERSION',
  assetsHash: 'APP_ASSETS_HASH',
  icon: 'APP_ICON_CHANGE',
  homeButton: 'APP_HOME_BUTTON_POSITION',
  gameLoginId: 'APP_GAME_LOGIN_ID',
  creditMove: 'APP_CREDIT_MOVE',
  gameScreen: 'GAME_SCREEN_',
  theme: 'APP_THEME',
  guide: 'APP_GUID',
  silentHotUpdate: 'APP_HOT_UPDATE_SILENT',
} as const;

const queues = new Map<string, Promise<unknown>>();

/** Operations on one key take turns: two that read, change and write at once would lose one of the changes. */
function inTurn<T>(key: string, work: () => Promise<T>) {
  const result = (queues.get(key) ?? Promise.resolve()).then(work, work);
  queues.set(key, result);
  return result;
}

const putEncrypted = async (key: string, value: object) =>
  KeyValueStore.put(key, await DataCipher.encryptData(JSON.stringify(value)));

/** The parser's own error would quote the text, passwords included. */
function parseSecret<T>(json: string | null) {
  try {
    return JSON.parse(json ?? '') as T;
  } catch {
    throw new Error('A stored record cannot be read');
  }
}

/** Earlier versions stored the list without encrypting it. */
const parseAccounts = async (stored: string) =>
  parseSecret<SavedAccount[]>(stored.startsWith('[') ? stored : await DataCipher.decryptData(stored));

/** A list that cannot be read any more must not keep every later account from being saved. */
async function readableAccounts(stored: string | null) {
  try {
    return stored ? await parseAccounts(stored) : [];
  } catch (error) {
    reportError(error);
    return [];
  }
}

/** Does nothing while no record is stored. */
const updateLoginStatus = (changes: (record: LoginRecord) => Partial<LoginRecord>) =>
  inTurn(KEYS.login, async () => {
    const stored = await KeyValueStore.getValue(KEYS.login);
    if (!stored) return;
    const record = parseSecret<LoginRecord>(await DataCipher.decryptData(stored));
    await putEncrypted(KEYS.login, {...record, ...changes(record)});
  });

export const NO_SECRETS = {Password: '', Token: ''};

const withoutDoubtful = (accounts: SavedAccount[]) =>
  accounts.map(({PasswordChange, ...entry}) => (PasswordChange ? {...entry, Password: ''} : entry));

type Changes = Partial<LoginRecord>;

/** A saved account has no session, and its name is in upper case. */
const ofSavedAccount = ({Token, LoginTime, Account, ...changes}: Changes): Partial<SavedAccount> => ({
  ...changes,
  ...(Account && {Account: Account.toUpperCase()}),
});

const namesOf = ({UID, Account}: SavedAccount) => [UID, Account].map((name) => String(name).toUpperCase());

/** An account has one name of each kind: a UID, which has a letter in it, an e-mail address and a phone number. */
const kindOf = (name: string) => (name.includes('@') ? 'email' : /[A-Z]/.test(name) ? 'uid' : 'phone');

const deleteAccounts = (fits: (entry: SavedAccount) => boolean) =>
  inTurn(KEYS.accounts, async () => {
    const stored = await KeyValueStore.getValue(KEYS.accounts);
    if (!stored) throw new Error('No accounts are saved');
    const saved = await parseAccounts(stored);
    const left = saved.filter((entry) => entry.Account && !fits(entry));
    await putEncrypted(KEYS.accounts, left);
    // The login record would fill the password of a deleted account in again at the next start.
    const isDeleted = ({UID}: LoginRecord) => saved.some((entry) => entry.UID === UID && fits(entry));
    await updateLoginStatus((record) => (isDeleted(record) ? NO_SECRETS : {})).catch(reportError);
    return withoutDoubtful(left);
  });

/** Null also for what is stored but is no record. */
async function getRecord<T extends object>(key: string) {
  const value = await KeyValueStore.get<T>(key);
  return typeof value === 'object' ? value : null;
}

/** The app's small settings. A failure of the storage or the cipher rejects. */
export const AppStorage = {
  setLoginStatus: (record: LoginRecord) => inTurn(KEYS.login, () => putEncrypted(KEYS.login, record)),

  getLoginStatus: () =>
    inTurn(KEYS.login, async () => {
      const json = await DataCipher.decryptData(await KeyValueStore.getValue(KEYS.login));
      if (!json) return null;
      const {PasswordChange, ...record} = parseSecret<LoginRecord>(json);
      return PasswordChange ? {...record, ...NO_SECRETS} : record;
    }),

  /**
   * Wherever the phone has stored the account, by its UID or the name that it signs in with: as the last sign-in, and
   * among the saved accounts.
   */
  async changeAccount(account: string, changes: Changes | ((record: SavedAccount) => Changes)) {
    const isIt = (record: SavedAccount) => namesOf(record).includes(account.toUpperCase());
    const changesOf = typeof changes === 'function' ? changes : () => changes;
    await updateLoginStatus((record) => (isIt(record) ? changesOf(record) : {}));
    await inTurn(KEYS.accounts, async () => {
      const saved = await readableAccounts(await KeyValueStore.getValue(KEYS.accounts));
      if (saved.some(isIt))
        await putEncrypted(
          KEYS.accounts,
          saved.map((record) => (isIt(record) ? {...record, ...ofSavedAccount(changesOf(record))} : record)),
        );
    });
  },

  /**
   * The sign-in with this password was refused. Offered again, under whichever of the account's names, it would use up
   * another of the user's attempts. A name that is not stored may be another one of a stored account, unless that is
   * known by one of the same kind.
   */
  async forgetRefused({Account, Password}: Pick<SavedAccount, 'Account' | 'Password'>) {
    const stored = [await AppStorage.getLoginStatus(), ...(await AppStorage.getLoginAccounts())].flatMap(
      (entry) => entry ?? [],
    );
    const name = Account.toUpperCase();
    const named = stored.filter((entry) => namesOf(entry).includes(name));
    const possible = stored.filter((entry) => !namesOf(entry).some((own) => kindOf(own) === kindOf(name)));
    for (const entry of named.length ? named : possible)
      await AppStorage.changeAccount(entry.UID || entry.Account, (record) =>
        record.Password === Password ? NO_SECRETS : {},
      );
  },

  /** Whoever ticks the box need not be the last user, and must not be shown a password that was not to be remembered. */
  setRemember: (IsRemember: boolean) =>
    updateLoginStatus((record) => ({IsRemember, ...(IsRemember && !record.IsRemember && NO_SECRETS)})),

  /** Puts the account first, in place of an entry with its UID or else, in a full list, of the oldest. */
  saveLoginAccounts: (account: SavedAccount) =>
    inTurn(KEYS.accounts, async () => {
      const saved = await readableAccounts(await KeyValueStore.getValue(KEYS.accounts));
      const others = saved.filter(({UID}) => UID !== account.UID);
      await putEncrypted(KEYS.accounts, [account, ...others].slice(0, APP_CONSTANTS.MAX_SAVE_LOGIN_ACCOUNTS));
    }),

  /** The saved accounts that contain the text, newest first. */
  getLoginAccounts: (text = '') =>
    inTurn(KEYS.accounts, async () => {
      const stored = await KeyValueStore.getValue(KEYS.accounts);
      const accounts = stored ? await parseAccounts(stored) : [];
      return withoutDoubtful(accounts.filter(({Account}) => Account && Account.includes(text.toUpperCase())));
    }),

  /** Gives the accounts that are left, as `deleteAccountByUID` does. */
  deleteAccount: (account: string) => deleteAccounts(({Account}) => Account === account),
  deleteAccountByUID: (uid: string) => deleteAccounts(({UID}) => UID === uid),

  setLanguage: (code: string) => KeyValueStore.put(KEYS.language, code),
  getLanguage: () => KeyValueStore.getValue(KEYS.language),

  /** Stored twice: whoever loses it has to bind the device again. The first one stays. */
  async setAppUUID(uuid: string) {
    await storedUuid.initUUID(uuid);
    await KeyValueStore.put(KEYS.uuid, (await storedUuid.getUUID()) ?? uuid);
  },
  getAppUUID: async () => (await storedUuid.getUUID()) ?? KeyValueStore.getValue(KEYS.uuid),

  /**
   * Whether the database and the storage have both answered that they hold no UUID. Ask this before wiping anything:
   * `getAppUUID` also gives null when the database could not be read.
   */
  hasNoAppUUID: async () => storedUuid.hasNoUUID() && !(await KeyValueStore.getValue(KEYS.uuid)),

  setGameLoginId: (id: string | null) => KeyValueStore.put(KEYS.gameLoginId, id),
  /** @unused */
  getGameLoginId: () => KeyValueStore.get<string>(KEYS.gameLoginId),

  /** When credit last went into or out of a game, or was to. */
  setCreditMove: (time: number) => KeyValueStore.put(KEYS.creditMove, time),
  getCreditMove: () => KeyValueStore.get<number>(KEYS.creditMove),

  setAssetsVersion: (versions: AssetsVersion) => KeyValueStore.put(KEYS.assetsVersion, versions),
  getAssetsVersion: () => getRecord<AssetsVersion>(KEYS.assetsVersion),

  // @unused These two.
  setAssetsHash: (hash: string) => KeyValueStore.put(KEYS.assetsHash, hash),
  getAssetsHash: () => KeyValueStore.getValue(KEYS.assetsHash),

  setAppIconKey: (key: string) => KeyValueStore.put(KEYS.icon, key),
  getAppIconKey: async () => (await KeyValueStore.getValue(KEYS.icon)) || appRecord.name,

  /** Does not wait for the write. */
  async setAppHomeButton(position: HomeButtonPosition) {
    KeyValueStore.put(KEYS.homeButton, position).catch(reportError);
  },
  getAppHomeButtom: () => getRecord<HomeButtonPosition>(KEYS.homeButton),

  // @unused These two.
  setAPPTheme: (theme: string) => KeyValueStore.put(KEYS.theme, theme),
  getAppTheme: () => KeyValueStore.getValue(KEYS.theme),

  /** @unused Lays the settings over those that are stored for the game. */
  setFullScreen(gameId: string | number, settings: ScreenSettings) {
    const key = KEYS.gameScreen + gameId;
    return inTurn(key, async () => KeyValueStore.put(key, {...(await getRecord<ScreenSettings>(key)), ...settings}));
  },
  /** @unused */
  getFullScreen: (gameId: string | number) => getRecord<ScreenSettings>(KEYS.gameScreen + gameId),

  /** Whether the hot-update service gave no answer in time when it was last asked. */
  setHotUpdateSilent: (isSilent: boolean) => KeyValueStore.put(KEYS.silentHotUpdate, isSilent),
  getHotUpdateSilent: async () => Boolean(await KeyValueStore.get<boolean>(KEYS.silentHotUpdate)),

  /** Notes that the first-use guide was seen. */
  setAppGuidValue: () => KeyValueStore.put(KEYS.guide, KEYS.guide),
  /** Whether the guide is still to be shown. */
  getAppGuidValue: async () => !(await KeyValueStore.getValue(KEYS.guide)),
};
