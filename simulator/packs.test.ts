/*
 * Checks the picture packs from both ends. The first test lets the app's own `AssetManager`
 * download and unzip them from a running simulator, then asks the app's helpers for their picture
 * addresses and looks for each file in storage. The lists at the top supply the arguments and file
 * names for that, so a picture is covered only if a list leads to it. The second test asks the
 * avatar route directly for its status codes.
 */
import {RedPacketUtil} from '../src/components/redPacket/redPacketUtil';
import {AvatarSource} from '../src/core/look/avatarSource';
import {BrandAssets} from '../src/core/look/brandAssets';
import {GameAssets} from '../src/core/look/gameAssets';
import {doubleDensity, type ImageAddress, packImage} from '../src/core/look/packImages';
import {AssetManager} from '../src/core/updates/assetPacks';
import {LANGUAGE_CODES} from '../src/i18n/languageCodes';
import {BRAND_KEYS} from '../src/platform/appRecord.types';
import {files} from '../src/platform/storage/files';
import {packsArea, resourceInfo} from './packs';
import {startServer} from './server';

/**
 * Splits at single spaces, across all the lines given. A double space would yield an empty word,
 * and with it a picture name that does not exist.
 */
const words = (...lines: string[]) => lines.join(' ').split(' ');

/**
 * Each brand key becomes a tag in capitals and brackets; the last entry has no brackets.
 */
const TAGS = [...BRAND_KEYS.map((key) => `[${key.toUpperCase()}]`), '[LINDREL]', 'QZ'];
const CURRENCIES = words('MYR THB IDR VND USD USDT');
const PLATFORMS = words(
  '9K ACE AG BG BGTHB EKO ESP GD GDTHB H5S HRB HRB2 IBC IGK L365 LUCKY MEGA PG POK PTH PTL PTS SBO SPADE SPX',
);
const RECORDS = words('shuiyin ying_logo ru chu tiao ying shu fei');

/**
 * A function rather than a constant, so the addresses are asked for only once the packs are
 * installed. The avatars run from 0 to 42.
 */
const brandPictures = () => [
  ...TAGS.flatMap((tag) => [BrandAssets.getBrandIcon(tag), BrandAssets.getBrandNav(tag)]),
  ...BRAND_KEYS.flatMap((key) =>
    [false, true].flatMap((flag) => [
      BrandAssets.getBrandCodeIcon(key, flag),
      BrandAssets.getBrandLogoLocal(key, flag),
    ]),
  ),
  ...CURRENCIES.flatMap((code) =>
    [0, 1].flatMap((grey) => [BrandAssets.getCurrencyIcon(code, grey), BrandAssets.getCurrencyCell(code, grey)]),
  ),
  ...Array.from({length: 43}, (_, number) => AvatarSource.getAvatar(number)),
];

/**
 * Each platform code gives ten addresses: four kinds under both values of the first argument, an
 * icon and a navigation picture.
 */
const gamePictures = () => [
  ...PLATFORMS.flatMap((code) => [
    ...[0, 1, 2, 3].flatMap((kind) => [GameAssets.getGames(0, code, kind), GameAssets.getGames(1, code, kind)]),
    GameAssets.getGameIcon(code),
    GameAssets.getGameNav(code),
  ]),
  ...words('PTH PTL PTS').map(GameAssets.getPTGame),
  ...RECORDS.map((name) => GameAssets.getGameRecordIcon(`jilu_${name}`)),
  ...[true, false].flatMap((normal) => [GameAssets.getHotIcon(normal), GameAssets.getPointIcon(normal)]),
  GameAssets.getFavourIcon(),
  GameAssets.getMaintainIcon(),
];

/**
 * The empty suffix stands for the skin without a language.
 */
const SKINS = ['', ...LANGUAGE_CODES.map((language) => `_01_${language}`)];
/**
 * The names in the inner list get their ending from `doubleDensity`; the dialog and title pictures
 * are written out with theirs.
 */
const RED_PACKET_FILES = [
  ...[
    ...SKINS.flatMap((skin) => [`redbag_skin_status_close${skin}`, `redbag_skin_status_open${skin}`]),
    ...words('recommand agent player all open cash chips').map((name) => `vq_angpao_${name}`),
    ...words(
      'transfer_out transfer_in receive_return receive_best skin_btn_open skin_btn_receive skin_small_01 lucky normal',
      'money_cash money_chips money_cash_gray money_chips_gray',
    ).map((name) => `redbag_${name}`),
    ...words('vq_reward_receive vq_reward_query'),
  ].map(doubleDensity),
  ...words('bg_1 bg_2 bg_3 open close').map((name) => `red_packet_dialog_${name}.png`),
  'red_packet_title_bg.jpg',
];
const BANKS = words(
  'RHB HL PBE MAYBANK AFFIN AM SCB KTB UOB KBANK BKOK AYUDHYA CIMB GSB TMB TTB ALLIANCE HSBC ISLAM OCBC SC AGRO',
  'BSN BPR KPB TISCO ANZ IBT IOB TNG EPT USDT QRPAY',
);

async function isInstalled(source: ImageAddress | undefined) {
  return (
    source !== undefined && files.exists(source.uri.slice(source.uri.indexOf('/documents/') + '/documents/'.length))
  );
}

test('once the app has installed the packs, every picture that it can ask for is there', async () => {
  const server = await startServer({areas: [packsArea]});
  const packs = resourceInfo(server.url);
  // The server closes even when the download fails. Unzipping works without it, from what was
  // downloaded.
  const isDownloaded = await AssetManager.getAssets(packs).finally(server.close);
  expect([isDownloaded, await AssetManager.unzipAssets(packs)]).toEqual([true, true]);

  const wanted = [
    ...brandPictures(),
    ...gamePictures(),
    ...BRAND_KEYS.map(RedPacketUtil.getRedPacketLogo),
    ...RED_PACKET_FILES.map((file) => packImage('redpacket', file)),
    ...BANKS.map((name) => packImage('bank', `${name}.png`)),
  ];
  const installed = await Promise.all(wanted.map(isInstalled));
  // `installed` has the order of `wanted`, so the index joins the two. Comparing the missing
  // addresses with an empty list makes a failure name every one of them.
  expect(wanted.filter((_, index) => !installed[index]).map((source) => source?.uri ?? 'no address')).toEqual([]);
  expect(await GameAssets.getPlatformMaintainIcon()).toEqual(packImage('games', 'vq_maintain@2x.png'));
});

test('the image host has the built-in avatars, and nothing beside them', async () => {
  const server = await startServer({areas: [packsArea]});
  const statusOf = async (file: string) => (await fetch(`${server.url}/api/transaction/Avatar/${file}`)).status;
  // The last name, once decoded, leads from the avatar folder to a picture in the bank pack. It
  // gets 404 because the route serves only names that the folder itself lists.
  const statuses = Promise.all(['41.jpg', '42.jpg', '..%2F..%2Fbank%2Fbank%2FEPT.png'].map(statusOf));
  expect(await statuses.finally(server.close)).toEqual([200, 404, 404]);
});
