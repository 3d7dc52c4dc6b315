import {fillText, findText, fromWireLanguage, joined, resultText, t, toWireLanguage, Translator} from '.';

afterEach(() => {
  Translator.locale = 'en';
});

describe('looking a text up', () => {
  test.each([
    ['its own row', 'zh', 'country.TH', '泰国'],
    ['English for a row that the language lacks', 'zh', 'http.QuitOtherGames', 'Please quit other game first'],
    ['English for a language without a pack', 'xx', 'page.Login', 'Sign in'],
    ['English for a locale named like a member of the registry', '_version', 'page.Login', 'Sign in'],
    ['an empty text, which is a text', 'en', 'page.Common_People', ''],
    ['an empty text rather than the English one', 'vi', 'page.C_AddOrSubtractCreditPoints', ''],
    ['a row that only this language holds', 'th', 'page.KBANK', 'ธนาคารกสิกรไทย'],
  ] as const)('gives %s', (_what, locale, key, text) => {
    Translator.locale = locale;
    expect(t(key)).toBe(text);
  });

  test('marks a key that neither the language nor English holds', () => {
    expect(t('page.KBANK')).toMatch(/\[missing.*page\.KBANK/);
  });

  test.each(['page.login', 'Login', 'page.constructor', 'http.__proto__', 'constructor.name', 'page.Login.length', ''])(
    'finds nothing under "%s"',
    (key) => expect(findText(key)).toBeUndefined(),
  );
});

test.each<[string, Record<string, string | number>, string]>([
  ['$VALUE$ or $VALUE$', {$VALUE$: 0}, '0 or $VALUE$'],
  ['Hello MEMBER_NAME', {MEMBER_NAME: "$& $$ $'"}, "Hello $& $$ $'"],
  ['MUC_MEMBER invites MUC_NUM', {MUC_MEMBER: 'MUC_NUM', MUC_NUM: 3}, 'MUC_NUM invites 3'],
  ['MUC_NUMBER, MUC_NUM', {MUC_NUM: 1, MUC_NUMBER: 2}, '2, 1'],
  ['YEARY', {YEAR: 2024, COUNT: 1}, '2024Y'],
  ['No token', {}, 'No token'],
])('fills "%s" with %j', (text, values, filled) => {
  expect(fillText(text, values)).toBe(filled);
});

test.each([
  ['E119', undefined, 'Insufficient balance'],
  ['HttpTimeOut', undefined, 'Connection timeout'],
  ['E101', undefined, 'Request failed (E101)'],
  ['E999', undefined, 'Request failed (E999)'],
  ['toString', undefined, 'Request failed (toString)'],
  ['E219', '5000.00', 'The recharge amount cannot be higher than 5000.00'],
  ['E192', undefined, 'Request failed (E192)'],
  ['E264', 'abc', 'UID contains sensitive words "abc", please use another UID'],
  ['E264', null, 'UID contains sensitive words "", please use another UID'],
  ['E290', undefined, 'Failed, settlement currency cannot be modified now'],
])('tells the result %s with %s as a whole sentence', (code, detail, text) => {
  expect(resultText(code, detail)).toBe(text);
});

test.each([
  ['en', '8pcs'],
  ['zh', '8个'],
  ['ms', '8\u00a0sampul'],
  ['th', '8\u00a0ซอง'],
])('%s writes a figure and its word as "%s"', (locale, text) => {
  Translator.locale = locale;
  expect(joined(8, t('page.RedBag_A'))).toBe(text);
});

test('Malay is "my" on the wire', () => {
  expect(['MY', 'my', 'ZH'].map(fromWireLanguage)).toEqual(['ms', 'ms', 'zh']);
  expect(['ms', 'th'].map(toWireLanguage)).toEqual(['my', 'th']);
});
