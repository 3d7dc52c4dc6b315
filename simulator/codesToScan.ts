/*
 * Serves a page of QR codes to hold before the app's scanner. codesOf pairs each name with its
 * text, and the page handler draws the texts as data URLs inside the HTML, so the pictures need no
 * requests of their own. Groups are read from the world on each call, so new ones show up after a
 * reload.
 */
import {toDataURL} from 'qrcode';
import {WAITING_PACKET_CODE} from './redPackets/angPaos';
import {KIOSK_CODE} from './money/kiosks';
import {promoteUrl} from './account/register';
import type {Area, FileHandler} from './area';
import {groupCodeText, groupsOf} from './chat/groups';
import {ACCOUNTS, type World} from './world';

export const CODES_PAGE = '/codes';

export const kioskCodeText = (origin: string) => `${origin}/Index?${KIOSK_CODE}`;

/**
 * What follows the question mark is the Base64 of the whole pair, not a readable parameter.
 */
export const packetCodeText = (origin: string, code: string) =>
  `${origin}/angpao/${code}?${btoa('codeType=redEnvelope')}`;

const codesOf = (world: World, origin: string): [name: string, text: string][] => [
  ['Referrer AGENT001', promoteUrl(origin, ACCOUNTS.agent)],
  ['Friend or payee PLAYER002', promoteUrl(origin, ACCOUNTS.secondPlayer)],
  ['Red packet', packetCodeText(origin, WAITING_PACKET_CODE)],
  ['Kiosk', kioskCodeText(origin)],
  ['Web address', `${origin}/pages/activities`],
  ...groupsOf(world).map((group): [string, string] => [`Group ${group.GroupId}`, groupCodeText(origin, group)]),
];

const page: FileHandler = async (_, {world, origin}) => {
  // The pictures are drawn side by side. Promise.all below keeps the order of codesOf, and one
  // failure fails the whole page.
  const links = codesOf(world, origin).map(async ([name, text]) => {
    const picture = await toDataURL(text, {width: 240});
    return `<a href="${picture}" download="${name}.png"><img src="${picture}" alt=""><br>${name}</a>`;
  });
  return {
    type: 'text/html; charset=utf-8',
    body: `<!doctype html><meta name="viewport" content="width=device-width"><title>Codes to scan</title>
<style>body {font-family: sans-serif} a {display: inline-block; margin: 16px; text-align: center; color: inherit}</style>
<p>Hold a code before the camera, or click to save it and choose it with the scanner's Album button.</p>
${(await Promise.all(links)).join('')}`,
  };
};

/** What a user would find on a friend's phone or at a kiosk. */
export const codesToScanArea: Area = {files: {[CODES_PAGE]: page}};
