/*
 * Supplies the banners and news of the lobby and the pictures they name. The two API handlers only
 * build paths and links; the file handler then reads the picture that such a path asks for.
 */
import {readFile} from 'node:fs/promises';
import {join} from 'node:path';
import {PLATFORM_PACKET_CODES} from '../redPackets/angPaos';
import {signedIn, type Area, type FileHandler, type SignedInCall} from '../area';
import {BASE_PREFIXES} from '../bases';

/**
 * Used both in the picture paths and in the prefix under which they are served, so the two stay in
 * step.
 */
const FOLDER = '/Lobby/';
const NO_LINK = '*';

const activity = (origin: string, id: string) => `${origin}/pages/activities#${id}`;

/** The credit area, which names no currency, knows no platforms or red packets on banners. */
function banners({origin, body}: SignedInCall<{Currency?: string}>) {
  const banner = (name: string, PicLink: string, more?: object) => ({
    PicName: `${FOLDER}banner_${name}.jpg`,
    PicLink,
    JumpType: 0,
    ...more,
  });
  const welcome = banner('welcome', activity(origin, 'welcome'));
  if (!body.Currency) return [banner('slots', NO_LINK), welcome, banner('live', NO_LINK)];
  return [
    banner('slots', NO_LINK, {GamePlatformCode: 'PG'}),
    welcome,
    banner('packet', `${origin}/angpao/${PLATFORM_PACKET_CODES.open}`, {JumpType: 1}),
    banner('live', NO_LINK, {GamePlatformCode: 'AG'}),
  ];
}

const TABLET = 3;

/**
 * The keys serve as picture names, so `welcome` gives `news_welcome.jpg`, or
 * `news_welcome_wide.jpg` on a tablet.
 */
const news = ({origin, body}: SignedInCall) =>
  Object.entries({
    welcome: activity(origin, 'welcome'),
    friends: activity(origin, 'friends'),
    sports: NO_LINK,
    care: NO_LINK,
  }).map(([name, Url]) => ({Logo: `${FOLDER}news_${name}${body.Support === TABLET ? '_wide' : ''}.jpg`, Url}));

/** `npm run art` draws them. */
const picture: FileHandler = async (name) => {
  // The pattern allows no slash or further dot, so a name cannot lead out of the folder. A picture
  // that cannot be read counts as no file instead of failing the request.
  const body = /^\w+\.jpg$/.test(name) && (await readFile(join(__dirname, 'pictures', name)).catch(() => undefined));
  return body ? {type: 'image/jpeg', body} : undefined;
};

/** The banners and news of the games tab. */
export const lobbyArea: Area = {
  api: {SourceApi: {'/Home/GetSlideInfo': signedIn(banners), '/Home/GetInformationList': signedIn(news)}},
  files: {[BASE_PREFIXES.TransactionApi + FOLDER]: picture},
};
