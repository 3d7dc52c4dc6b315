import keptInIndonesian from './keptInEnglish/id.json';
import keptInMalay from './keptInEnglish/ms.json';
import keptInThai from './keptInEnglish/th.json';
import keptInVietnamese from './keptInEnglish/vi.json';
import keptInChinese from './keptInEnglish/zh.json';
import {PACK_FILES} from './packFiles';
import {LANGUAGE_CODES, type LanguageCode, translations} from '.';

// For one language: npx jest packs.test -t 'pack zh'

function byKey(tables: Record<string, object>): Map<string, string> {
  return new Map(
    Object.entries(tables).flatMap(([table, rows]) =>
      Object.entries(rows).map(([row, text]): [string, string] => [`${table}.${row}`, String(text)]),
    ),
  );
}

const rowsOf = (language: LanguageCode) => byKey({...translations[language], own: PACK_FILES[language]().own});
const english = rowsOf('en');

const keysIn = (table: string, rows: string) => rows.split(' ').map((row) => `${table}.${row}`);
const page = (rows: string) => keysIn('page', rows);
const http = (rows: string) => keysIn('http', rows);
const agreements = (brands: string) => brands.split(' ').map((brand) => `brand.Agreement_${brand}`);
const depositNotes = (...numbers: number[]) =>
  numbers.flatMap((n) => [`page.Wallet_BankIn_Tip0${n}`, `brand.Wallet_BankIn_Tip0${n}_HVXTH`]);

const THAI_BANKS = 'KTB KPB TISCO ANZ CIMBTHB RHBTHB IBT IOB GSB TTB SCB KBANK AYUDHYA BKOK'.split(' ');
const ADDED: Partial<Record<LanguageCode, string[]>> = {
  zh: [...page('Common_Contact_Member Common_Contact_Player'), 'http.E233', 'error.Auth_Storage_Tip'],
  th: [
    ...THAI_BANKS.flatMap((code) => page(`${code} QR${code}`)),
    ...page('SCB KTB KKB BBL CIMB GSB UOB TMB BAY TTB').map((key) => `${key}_THB`),
  ],
  id: ['error.Auth_Storage_Tip'],
};
const LACKING: Partial<Record<LanguageCode, string[]>> = {
  zh: [
    ...http('QuitOtherGames NewPinIsInconsistent'),
    ...keysIn('error', 'CancelRechargeTips CancelWithdrawTips YouNeedSetServicePasswordFirst'),
  ],
};
const EMPTY: Partial<Record<LanguageCode, string[]>> = {
  en: ['page.Common_People'],
  vi: ['page.C_AddOrSubtractCreditPoints'],
};
/** Rows that read as in English on purpose. Any other such row is a forgotten translation. */
const KEPT_IN_ENGLISH: Partial<Record<LanguageCode, string[]>> = {
  zh: keptInChinese,
  ms: keptInMalay,
  th: keptInThai,
  id: keptInIndonesian,
  vi: keptInVietnamese,
};

const tokensOf = (text = '') => (text.match(/\$[A-Z]+\$|&XRS&|[A-Z]{2,}(_[A-Z]{2,})+|COUNT|YEAR/g) ?? []).sort();

const lines = (count: number) => new RegExp(`^[^\\n]*(\\n[^\\n]*){${count - 1}}$`);
const namesFourTimes = (brand: string) =>
  new RegExp(`^(?![^]*\\n$)((?!${brand})[^\\t])*(${brand}((?!${brand})[^\\t])*){4}$`);
const ONE_FINAL_BLANK = /[^ ] $/;
const NO_FINAL_BLANK = /[^ ]$/;

/** A pattern for each language that is named, and `others` for the rest. */
type Form = Partial<Record<LanguageCode | 'others', RegExp>>;

/** What screens rely on when they cut a text, join something to it or leave room for its lines. */
const FORMS: [keys: string[], form: Form][] = [
  [page('Common_Reg_Uid'), {others: /^((?!2\.)[^])+\n2\./}],
  [page('UID_Error_Length'), {others: /6-15/}],
  [page('C_ResetPassword_TIME_LIMIT'), {others: /120/}],
  [page('C_CreditScore'), {en: /^Credit Points$/, others: /^(?!.*Credit )/}],
  [page('Game_Quit'), {en: / group$/, others: /^(?!.*group)/}],
  [page('Game_Confirm'), {en: /^, \S/, zh: /^，\S/, vi: /^,\S/, id: /^[^,，]*$/}],
  [depositNotes(1, 3, 5), {others: /^[123]\.\t\S/}],
  [[...depositNotes(2, 4), 'brand.Wallet_BankIn_Tip06_HVXTH'], {others: /^\t/}],
  [page('Wallet_BankIn_Tip06'), {ms: /^[^\t]/, others: /^\t/}],
  [page('Bank_Bind_Tip'), {vi: /[^\n]$/, others: /\n$/}],
  [http('E190 E192 E219'), {zh: NO_FINAL_BLANK, others: ONE_FINAL_BLANK}],
  [http('E264 E270'), {zh: /“&XRS&”/, others: /"&XRS&"/}],
  [http('E247'), {others: /^只能移除普通成员$/}],
  [
    page('RedBag_Number_Limit_Min RedBag_Amount_Limit_Min RedBag_Amount_Limit_Max'),
    {zh: NO_FINAL_BLANK, th: NO_FINAL_BLANK, others: ONE_FINAL_BLANK},
  ],
  [page('RedBag_Expire_Tip'), {en: / hours$/, zh: /小时/, others: /REG_BAG_TIME$/}],
  [page('RedBag_SurplusNumber_Zero'), {en: lines(2), others: lines(1)}],
  [page('Register_New_Tip'), {vi: /\SMEMBER_NAME/}],
  [page('Real_Name_Tip01'), {en: /^\S+\n/, others: lines(1)}],
  [page('Real_Name_Tip03'), {others: lines(3)}],
  [page('Real_Name_Tip04'), {others: lines(4)}],
  [page('Real_Name_Wait'), {en: lines(1), others: lines(2)}],
  [page('Real_Name_Tip_AddFriend Real_Name_Tip_Transfer'), {th: lines(1), others: lines(2)}],
  [page('Muc_Mute_Disable_Member'), {id: lines(2), others: lines(1)}],
  [page('Muc_System_MuteAll_Open'), {en: / muted all /}],
  [page('Muc_System_MuteSel_Close_Me'), {en: / unmuted you$/}],
  [page('Update_No_Tip'), {zh: /[^ -~]/, others: /^The version is up to date $/}],
  [page('BAY_THB'), {th: /^ \S/}],
  [[...agreements('Halvex'), 'page.Common_Agreement'], {others: namesFourTimes('HALVEX')}],
  [agreements('Dormek'), {others: namesFourTimes('DORMEK')}],
  [agreements('Sotrel'), {others: namesFourTimes('SOTREL')}],
  [agreements('Kestov'), {others: namesFourTimes('KESTOV')}],
];

describe.each(LANGUAGE_CODES)('pack %s', (language) => {
  const rows = rowsOf(language);
  const keys = [...rows.keys()];

  test('holds the English rows, but for its known differences, and none is empty', () => {
    expect(keys.filter((key) => !english.has(key)).sort()).toEqual([...(ADDED[language] ?? [])].sort());
    expect([...english.keys()].filter((key) => !rows.has(key))).toEqual(LACKING[language] ?? []);
    expect(keys.filter((key) => rows.get(key) === '')).toEqual(EMPTY[language] ?? []);
  });

  test('has the tokens of the English texts, once each', () => {
    const wrong = keys.filter(
      (key) => tokensOf(rows.get(key)).join() !== [...new Set(tokensOf(english.get(key)))].join(),
    );
    expect(wrong).toEqual([]);
  });

  test('keeps the blanks, tabs, line breaks and words that screens rely on', () => {
    const broken = FORMS.flatMap(([formKeys, form]) => {
      const pattern = form[language] ?? form.others;
      return formKeys.filter((key) => pattern && !pattern.test(rows.get(key) ?? '')).map((key) => `${key} ${pattern}`);
    });
    expect(broken).toEqual([]);
    expect(rows.get('page.Transfer_Payee01')).toBe(rows.get('page.Transfer_Payee'));
  });

  const kept = KEPT_IN_ENGLISH[language];
  if (kept) {
    test('leaves no English standing but in the listed rows', () => {
      const source = byKey(PACK_FILES.en());
      const same = [...byKey(PACK_FILES[language]())].filter(([key, text]) => text && text === source.get(key));
      expect(same.map(([key]) => key).sort()).toEqual([...kept].sort());
    });
  }
});
