const mockLocale = {regionCode: '', decimalSeparator: ''};
jest.mock('expo-localization', () => ({getLocales: () => [mockLocale]}));

type Twin = typeof import('./decimalComma');

/** Each phone reads its region once. */
function asked(twin: string) {
  let answer: boolean | undefined;
  jest.isolateModules(() => (answer = jest.requireActual<Twin>(twin).hasDecimalComma()));
  return answer;
}

test.each([
  ['ms-MY', 'MY', '.', false],
  ['zh-MY', 'MY', '.', false],
  ['th-TH', 'TH', '.', false],
  ['id-ID', 'ID', ',', true],
  ['vi-VN', 'VN', ',', true],
  ['en-VN', 'VN', '.', true],
])('the language %s in the region %s, with "%s" in its numbers: a comma may be decimal: %s', (...phone) => {
  const [language, regionCode, decimalSeparator, expected] = phone;
  Object.assign(mockLocale, {regionCode, decimalSeparator});
  Object.assign(globalThis, {navigator: {language}});
  expect([asked('./decimalComma'), asked('./decimalComma.web')]).toEqual([expected, expected]);
});
