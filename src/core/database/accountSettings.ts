import {parseJson} from '@/core/basics/parseJson';
import {ensureAccount, findAccount} from './account';
import {account} from './schema';
import type {Fields} from './table';
import {withDb} from './withDb';

/** How a game platform is opened, as the pre-game screen numbers or names it. */
type GameMethod = number | string;

/** Does nothing for a user without an account. */
const change = (userCode: string, fields: Fields<typeof account>) =>
  withDb(undefined, (db) => void db.update(account, {id: userCode}, fields));

const getCurrency = (userCode: string, field: 'gameCurrency' | 'myCurrency') =>
  withDb('', (db) => {
    const user = findAccount(db, userCode);
    return user && (user[field] ?? '');
  });

const parseList = <Item>(json?: string | null) => (parseJson(json || '[]') as Item[] | null) ?? [];
const parseMethods = (json?: string | null) => JSON.parse(json || '{}') as Record<string, GameMethod>;
const methodKey = (platformCode: string, currency: string) => `${platformCode}-${currency}`;

/** The small things that are kept for each user. */
export const accountSettings = {
  saveGamesBanner: (userCode: string, banners: readonly unknown[]) =>
    change(userCode, {banners: JSON.stringify(banners)}),
  saveGamesNews: (userCode: string, news: readonly unknown[]) => change(userCode, {news: JSON.stringify(news)}),

  getGamesInfo: <Banner = unknown, News = unknown>(userCode: string) =>
    withDb({banners: [], news: []}, (db) => {
      const user = findAccount(db, userCode);
      return {banners: parseList<Banner>(user?.banners), news: parseList<News>(user?.news)};
    }),

  /** Whether the games tab still shows its first-use guide. */
  getAppGuidValue: (userCode: string) => withDb(false, (db) => findAccount(db, userCode)?.hasGuid ?? true),
  setAppGuidValue: (userCode: string, hasGuid: boolean) => change(userCode, {hasGuid}),

  setUserGameMethod: (userCode: string, method: GameMethod, platformCode: string, currency: string) =>
    withDb(undefined, (db) => {
      const methods = parseMethods(findAccount(db, userCode)?.gameMethod);
      change(userCode, {gameMethod: JSON.stringify({...methods, [methodKey(platformCode, currency)]: method})});
    }),

  /** The empty text when none is stored. */
  getUserGameMethod: (userCode: string, platformCode: string, currency: string): GameMethod =>
    withDb('', (db) => parseMethods(findAccount(db, userCode)?.gameMethod)[methodKey(platformCode, currency)] ?? ''),

  // @unused These four.
  setUserGameCurrency: (userCode: string, gameCurrency: string) => change(userCode, {gameCurrency}),
  getUserGameCurrency: (userCode: string) => getCurrency(userCode, 'gameCurrency'),
  setUserMyCurrency: (userCode: string, myCurrency: string) => change(userCode, {myCurrency}),
  getUserMyCurrency: (userCode: string) => getCurrency(userCode, 'myCurrency'),

  /** False on a full phone. Where there is no database at all, nobody is kept from paying. */
  setLedgers: (userCode: string, ledgers: object) =>
    withDb(true, () =>
      withDb(false, (db) => {
        // A phone that was full when a new user signed in has no row for him yet.
        ensureAccount(db, userCode);
        db.update(account, {id: userCode}, {ledgers: JSON.stringify(ledgers)});
        return true;
      }),
    ),
  getLedgers: <Ledgers extends object>(userCode: string) =>
    withDb({} as Ledgers, (db) => JSON.parse(findAccount(db, userCode)?.ledgers || '{}') as Ledgers),
};
