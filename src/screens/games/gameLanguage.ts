import {shownLanguage, type LanguageCode} from '@/i18n';

type Spelling = {balance: string; login: string; credit: string};

const alike = (code: string): Spelling => ({balance: code, login: code, credit: code});

/** How the game server wants the user's language in each place. One that it doesn't speak goes as English. */
const SPELLINGS: Record<LanguageCode, Spelling> = {
  en: {balance: 'en', login: 'en-US', credit: 'en-us'},
  zh: {balance: 'zh', login: 'zh-CN', credit: 'zh-cn'},
  ms: alike('my'),
  th: alike('th'),
  id: alike('id'),
  vi: alike('vi'),
};

const spelt = (place: keyof Spelling) => () => SPELLINGS[shownLanguage()][place];

export const GAME_LANGUAGE = {balance: spelt('balance'), login: spelt('login'), credit: spelt('credit')};
