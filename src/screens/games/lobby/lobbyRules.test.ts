import {describeDevice} from '@/core/basics/deviceInfo';
import type {GamePlatform, OpenGame} from '../gamePlatform';
import {CASH_LAYOUT, CREDIT_LAYOUT, TILE_GAP, TILE_KIND, tileSize} from './lobbyLayout';
import {stripOffset} from './lobbyPages';
import {bannerStep, entryOf, withChanges, type Banner} from './lobbyRules';

const platform = (PlatformCode: string, more?: Partial<OpenGame>): OpenGame => ({
  PlatformCode,
  PlatformId: PlatformCode.length,
  Name: PlatformCode,
  ...more,
});
const openIn = (Currency: string, code: string) => platform(code, {Currency});

test.each<[string, OpenGame | undefined, string]>([
  ['PG', undefined, 'PG'],
  ['PG', openIn('MYR', 'PG'), 'PG'],
  ['PG', openIn('MYR', 'AG'), 'quitOtherFirst'],
  ['PG', openIn('USD', 'PG'), 'quitOtherFirst'],
  ['PTH', undefined, 'choosePt'],
  ['PTH', openIn('MYR', 'PTS'), 'PTS'],
])('the tile %s while %j is open leads to %s', (code, open, goal) => {
  const entry = entryOf(platform(code), open, 'MYR');
  expect(entry.step === 'enter' ? entry.platform.PlatformCode : entry.step).toBe(goal);
});

const LIST: GamePlatform[] = [
  platform('PTS'),
  platform('PTH'),
  platform('GD', {Status: 2}),
  platform('BG', {Status: 2, PlatformStatus: 1}),
  platform('IGK', {Status: 3}),
];
const packet = (code: string) => ({JumpType: 1, PicLink: `https://a.test/p/${code}`});
const BAD_CODE = {step: 'alert', title: 'http.E100'};

test.each<[Banner, object | undefined]>([
  [{PicLink: '*'}, undefined],
  [{GamePlatformCode: 'XX', PicLink: 'https://a.test'}, undefined],
  [{GamePlatformCode: 'PTS'}, {step: 'platform', platform: LIST[1]}],
  [{GamePlatformCode: 'GD'}, {step: 'alert', title: 'page.Common_Maintain'}],
  [{GamePlatformCode: 'BG'}, {step: 'platform', platform: LIST[3]}],
  [{GamePlatformCode: 'IGK'}, {step: 'alert', title: 'page.Game_Coming'}],
  [{PicLink: 'https://a.test'}, {step: 'page', url: 'https://a.test'}],
  [packet('ABCDE1234567890'), {step: 'redPacket', code: 'ABCDE1234567890'}],
  [packet('ABCDE'), BAD_CODE],
  [packet('ABC-DEF'), BAD_CODE],
])('the banner %j', (banner, step) => expect(bannerStep(banner, LIST)).toEqual(step));

test('changes leave the other platforms, and their order', () => {
  const changes = [platform('NEW'), platform('PTH', {Status: 2})];
  expect(withChanges(LIST.slice(0, 3), changes)).toEqual([LIST[0], changes[1], LIST[2], changes[0]]);
});

test('the strip follows the chosen tab', () => {
  expect([0, 1, 3, 5, 6].map((index) => stripOffset(index, 200))).toEqual([0, 0, 100, 200, 200]);
});

test.each([320, 390, 820])('%i wide, either lobby has room for the last of 100 tiles', (width) => {
  const insets = {top: 0, bottom: 0};
  const device = describeDevice({
    os: 'android',
    width,
    height: 1180,
    screenWidth: width,
    statusBarHeight: 24,
    insets,
    isTablet: false,
  });
  const rows = Math.ceil(100 / (device.isPad ? 6 : 3));
  for (const layout of [CASH_LAYOUT, CREDIT_LAYOUT])
    expect(layout.getScrollH('all', 100, device)).toBeGreaterThan(
      rows * (tileSize(TILE_KIND.game, device).height + TILE_GAP),
    );
});
