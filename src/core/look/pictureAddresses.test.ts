import {files} from '@/platform/storage/files';
import {AvatarSource} from './avatarSource';
import {BrandAssets} from './brandAssets';
import {setCurrentTheme} from './currentTheme';
import {GameAssets} from './gameAssets';
import {ICONS} from './icons';
import {IMAGES} from './images';
import {packImage} from './packImages';

// Jest gives every picture file the same value; by its name each can be told apart.
jest.mock('./images', () => ({IMAGES: new Proxy({}, {get: (_images, name) => name})}));

const inPack = (folder: string) => (path: string | undefined) => path && {uri: files.url(`${folder}/${path}`)};
const brand = inPack('brand/brand');
const avatar = inPack('avatar/avatar');
const game = inPack('Halvex3/games');

afterEach(() => jest.restoreAllMocks());

test.each([
  ['[HVXTH]', 'b_hvx', 'nav_hvx'],
  ['[KESTOV]', 'b_kestov', 'nav_kestov'],
  ['[LINDREL]', 'b_lindrel', 'nav_lindrel'],
  ['QZ', 'b_qz', 'nav_qz'],
  ['HALVEX', 'HALVEX', 'nav_hvx'],
  ['LINDREL', 'LINDREL', 'LINDREL'],
  ['H5S', 'H5S', 'H5S'],
  ['constructor', 'constructor', 'constructor'],
])('the tag %s shows %s and %s', (tag, icon, title) => {
  expect(BrandAssets.getBrandIcon(tag)).toEqual(brand(`brand_icon/${icon}@2x.png`));
  expect(BrandAssets.getBrandNav(tag)).toEqual(brand(`brand_nav/${title}@2x.png`));
});

test.each([
  ['hvxth', 11, ICONS.vq_bar_logo_halvex, 24],
  ['pelvar', 15, ICONS.vq_logo_icon_pelvar, 30],
  ['yexa', 11, ICONS.vq_logo_icon_yexa, 36],
  ['pelvar', 1, ICONS.vq_logo_icon_agent, 40],
  ['unknown', 11, undefined, 24],
])('the centre mark of %s for user type %d', (key, userType, icon, size) => {
  expect([BrandAssets.getBrandBarIcon(key, userType), BrandAssets.getBrandIconSize(key, userType)]).toEqual([
    icon,
    size,
  ]);
});

test('brand pictures come in their variants', () => {
  expect(BrandAssets.getBrandCodeIcon('dormek')).toEqual(brand('brand_icon/b_code_dormek@2x.png'));
  expect(BrandAssets.getBrandCodeIcon('yexa')).toEqual(brand('brand_icon/b_code_hvx@2x.png'));
  expect(BrandAssets.getBrandCodeIcon('dormek', true)).toEqual(brand('brand_icon/b_code_agent@2x.png'));
  expect(BrandAssets.getBrandLogoLocal('yexa', true)).toEqual(brand('brand_logo/vq_logo_yexa_little@2x.png'));
  expect(BrandAssets.getCurrencyIcon('THB', 1)).toEqual(brand('brand_currency/icon/I_THB_GRAY@2x.png'));
  expect(BrandAssets.getCurrencyCell('THB', 0)).toEqual(brand('brand_currency/cell/C_THB@2x.png'));
});

test.each([
  ['hvxth', IMAGES.vq_msg_system],
  ['agent', IMAGES.vq_system_agent],
  ['normal', undefined],
] as const)('the picture of system messages follows the theme %s', (theme, picture) => {
  setCurrentTheme(theme);
  expect(BrandAssets.getBrandSystemIcon()).toBe(picture);
});

describe('avatars', () => {
  const uploaded = {uri: 'https://images.test/Upload/7.png'};
  beforeAll(() => {
    AvatarSource.imageHost = 'https://images.test';
  });

  test.each([
    [41, avatar('41.jpg')],
    [45, avatar('0.jpg')],
    ['5', avatar('5.jpg')],
    ['100', avatar('0.jpg')],
    ['/Upload/7.png', uploaded],
    ['@evil.test/a.png', {uri: 'https://images.test/@evil.test/a.png'}],
    ['', undefined],
  ])('of the value %p', (value, source) => expect(AvatarSource.getAvatar(value)).toEqual(source));

  test.each([
    [0, undefined, avatar('0.jpg')],
    [45, '', avatar('0.jpg')],
    [3, '12', avatar('12.jpg')],
    [3, '/Upload/7.png', uploaded],
    [null, '', undefined],
  ])('of the id %p with the picture %p', (id, picture, source) => {
    expect(AvatarSource.showAvatar(id, picture)).toEqual(source);
  });
});

test.each([
  [0, 'PTH', 0, 'game_normal/N_PTH@2x.png'],
  [2, 'GDTHB', 0, 'game_gray/G_GD@2x.png'],
  [0, 'H5S', 1, 'favour_normal/FN_LUCKY@2x.png'],
  [1, 'L365', 1, 'favour_gray/FG_LUCKY@2x.png'],
  [0, 'HRB2', 2, 'recent_normal/RN_HRB@2x.png'],
  [1, 'BGTHB', 2, 'recent_gray/RG_BG@2x.png'],
  [1, 'PTH', 3, 'recent_normal/RN_PTL@2x.png'],
  [0, 'PG', 4, undefined],
  [0, '', 0, undefined],
])('the game tile in state %d of %s, kind %d', (state, code, kind, path) => {
  expect(GameAssets.getGames(state, code, kind)).toEqual(game(path));
});

test.each(['../../login', 'a/b', 'a\\b', '..', '%2E%2E%2Fa'])('the server text %s gives no picture', (name) => {
  const sources = [
    packImage('bank', `${name}.png`),
    BrandAssets.getBrandIcon(name),
    BrandAssets.getBrandNav(name),
    BrandAssets.getCurrencyIcon(name),
    GameAssets.getGames(0, name),
    GameAssets.getGameIcon(name),
    GameAssets.getGameRecordIcon(name),
  ];
  expect(sources.filter(Boolean)).toEqual([]);
});

test("the maintenance picture is the pack's only when that can be found", async () => {
  expect(await GameAssets.getPlatformMaintainIcon()).toBe(IMAGES.vq_maintain);
  await files.write('Halvex3/games/vq_maintain@2x.png', new Uint8Array(1));
  expect(await GameAssets.getPlatformMaintainIcon()).toEqual(game('vq_maintain@2x.png'));
  jest.spyOn(files, 'list').mockRejectedValue(new Error('Unreadable'));
  expect(await GameAssets.getPlatformMaintainIcon()).toBe(IMAGES.vq_maintain);
});

test('a platform opens in the ways of the last entry that fits in all three fields', () => {
  const entry = {PlatfromCode: 'PG', DeviceType: 1, Currency: 'MYR', OpenMethod: ['P']};
  const list = [
    entry,
    {...entry, OpenMethod: ['M', 'P']},
    {...entry, PlatfromCode: 'AG'},
    {...entry, DeviceType: 2},
    {...entry, Currency: 'THB'},
  ];
  expect(GameAssets.getGameMethod('PG', 1, 'MYR', list)).toEqual(['M', 'P']);
  expect(GameAssets.getGameMethod('PG', 1, 'VND', list)).toEqual([]);
  expect(GameAssets.getGameMethod('PG', 1, 'MYR', null)).toEqual([]);
});
