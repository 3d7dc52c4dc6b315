/*
 * Checks how a bank's logo and name are found, how card numbers are grouped and how the tile grid
 * is measured. Pictures are replaced by their own names, while the logos of the code table are
 * looked up among the real files of the simulator's pack.
 */
import {readdirSync} from 'node:fs';
import {t, Translator} from '@/i18n';
import {bankHelper, logoOf} from './bankHelper';
import {BANK_ICON_NAMES} from './bankIconNames';
import {inGroupsOfFour} from './bankRecord';
import {tileGrid} from './tileGrid';

// Jest gives every picture file the same value; by its name each can be told apart.
jest.mock('@/core/look/images', () => ({IMAGES: new Proxy({}, {get: (_images, name) => name})}));

const inPack = (file: string) => ({uri: `file:///documents/bank/bank/${file}`});

// A known channel wins over the code, while QRPAY has no picture of its own and leaves the choice
// to the code. A code outside the table names its own file, and "constructor" shows that names
// inherited by plain objects do not get in the way.
test.each([
  ['KKB_THB', undefined, inPack('KBANK.png')],
  ['QRKBANK', 'QRPAY', inPack('KBANK.png')],
  ['USDT', undefined, inPack('USDT.png')],
  ['constructor', undefined, inPack('constructor.png')],
  ['RHB_MYR', 'PAYDIBS', 'vq_transfer_fpx'],
  [undefined, 'PAYDIBSEW', 'vq_transfer_tng'],
  ['../../avatar/avatar/1', undefined, undefined],
  [null, undefined, undefined],
])('the logo of %p through %p is %j', (code, channel, logo) => {
  expect(bankHelper.getBank(code, channel)).toEqual(logo);
});

// An empty second code counts as none. The last check collects the names that lack a file, so a
// failure lists them.
test('a second code chooses the logo, and every code of the table has one in the pack', () => {
  expect(logoOf({BankCode: 'RHB_MYR', BankCode1: 'TNGMYR'})).toEqual(inPack('TNG.png'));
  expect(logoOf({BankCode: 'RHB_MYR', BankCode1: ''})).toEqual(inPack('RHB.png'));
  const files = readdirSync('simulator/packs/bank/bank');
  expect([...BANK_ICON_NAMES.values()].filter((name) => !files.includes(`${name}.png`))).toEqual([]);
});

test.each([
  ['th', 'KKB_THB', 'ธนาคารกสิกรไทย'],
  ['th', 'BAY_THB', ' ธนาคารกรุงศรีออนไลน์'],
  ['th', 'kbank', 'As sent'],
  ['th', 'RHB_MYR', 'As sent'],
  ['th', 'toString', 'As sent'],
  ['th', '', 'As sent'],
  ['en', 'KKB_THB', 'As sent'],
  ['en', 'Wallet', 'As sent'],
])('in %s the bank %p is named %p', (locale, code, name) => {
  // The locale outlives the test, so each test that depends on it sets it first.
  Translator.locale = locale;
  expect(bankHelper.getBankName(code, 'As sent')).toBe(name);
});

test('a channel is named in place of its bank, in Thai too', () => {
  Translator.locale = 'en';
  expect(bankHelper.getBankName('SCB', 'As sent', 'PAYDIBSEW')).toBe('Instant top up (channel4)');
  Translator.locale = 'th';
  const title = `${t('page.Wallet_FastIn')} (${t('page.Common_Channel')}3)`;
  expect(bankHelper.getBankName('SCB', 'As sent', 'PAYDIBS')).toBe(title);
});

// The blank follows each full group of four, so 8 digits end in a blank and 10 do not. Blanks and
// tabs in the input are dropped first.
test.each([
  ['01 234\t56789', '0123 4567 89'],
  ['12345678', '1234 5678 '],
  [null, ''],
])('the number %p is grouped as %p', (number, groups) => expect(inGroupsOfFour(number)).toBe(groups));

// At 480, six columns would give (480 - 7 * 15) / 6 = 62.5, below the usual 74, so five are used
// with a side of 78. At 320 the same step would leave three, but four is the minimum.
test.each([
  [320, false, {columns: 4, side: 61.25, maxHeight: 243.75}],
  [360, false, {columns: 4, side: 71.25, maxHeight: 273.75}],
  [375, false, {columns: 4, side: 75, maxHeight: 285}],
  [480, false, {columns: 5, side: 78, maxHeight: 294}],
  [825, true, {columns: 6, side: 120, maxHeight: 300}],
])('a device %p wide, tablet: %p, has the grid %j', (deviceWidth, isPad, grid) => {
  expect(tileGrid({deviceWidth, isPad})).toEqual(grid);
});
