// Draws every picture of the app and of the simulator's packs, and the notice sound.
// `npm run art -- bank` draws only the folders whose path holds that word.
import {mkdir, writeFile} from 'node:fs/promises';
import {dirname, join} from 'node:path';
import {KIOSK_LOOK, markDisc} from './brandLooks';
import {APP_ICONS, SHORTCUT_ICONS} from './builtIn/appIcons';
import {BADGES} from './builtIn/badges';
import {BACKDROPS, FURNITURE} from './builtIn/furniture';
import {ILLUSTRATIONS, SPLASHES} from './builtIn/illustrations';
import {noticeSound} from './builtIn/noticeSound';
import {wordMarks} from './builtIn/wordMarks';
import {type Drawings, type PictureFolder, withEnding, writePictures} from './drawing/picture';
import {PROJECT_FOLDER} from './drawing/shapes';
import {AVATAR_PACK} from './packs/avatarPack';
import {BANK_PACK} from './packs/bankPack';
import {BRAND_PACK} from './packs/brandPack';
import {GAMES_PACK} from './packs/gamesPack';
import {LOBBY_PICTURES} from './packs/lobbyPictures';
import {RED_PACKET_PACK} from './packs/redPacketPack';
import {BUILT_IN_PUZZLE, VERIFY_PACK} from './packs/verifyPack';

/**
 * Tables that do not go through here, such as `BACKDROPS` and `BUILT_IN_PUZZLE`, are passed on
 * with the names they already have.
 */
const asPng = (drawings: Drawings) => withEnding('.png', drawings);

/**
 * Drawn in this order. Where tables are spread together, a later one replaces an earlier picture
 * of the same name. The folder is also what the command's word is compared with, and case counts:
 * "icon" picks assets/img/icon but not assets/img/appIcons.
 */
const FOLDERS: PictureFolder[] = [
  {
    folder: 'assets/img/icon',
    density: 3,
    drawings: {...asPng({...BADGES, ...ILLUSTRATIONS, ...FURNITURE}), ...BACKDROPS},
  },
  {folder: 'assets/img/transaction', density: 3, drawings: asPng({hv_qz: markDisc(KIOSK_LOOK)})},
  {folder: 'assets/img/splash', density: 3, drawings: asPng(SPLASHES)},
  {folder: 'assets/img/appIcons', density: 8, drawings: asPng(APP_ICONS)},
  {folder: 'assets/img/shortcuts', density: 8, drawings: asPng(SHORTCUT_ICONS)},
  {folder: 'assets/img/slideverify', density: 2, drawings: BUILT_IN_PUZZLE},
  {folder: 'simulator/packs/brand/brand', density: 2, drawings: BRAND_PACK},
  {folder: 'simulator/packs/avatar/avatar', density: 2, drawings: AVATAR_PACK},
  {folder: 'simulator/packs/Halvex3/games', density: 2, drawings: GAMES_PACK},
  {folder: 'simulator/games/pictures', density: 2.5, drawings: LOBBY_PICTURES},
  {folder: 'simulator/packs/redpacket/redpacket', density: 2, drawings: RED_PACKET_PACK},
  {folder: 'simulator/packs/bank/bank', density: 2, drawings: BANK_PACK},
  {folder: 'simulator/packs/verify/verify', density: 2, drawings: VERIFY_PACK},
];

/**
 * Takes a path relative to the project folder. Missing folders are made on the way, and a file
 * that is already there is overwritten.
 */
async function write(path: string, content: string | Buffer) {
  const file = join(PROJECT_FOLDER, path);
  await mkdir(dirname(file), {recursive: true});
  await writeFile(file, content);
}

/**
 * The word marks and the sound are written on each run, whatever the word is. Folders are finished
 * one at a time, so a failure stops those after it, and a folder's line is printed once its
 * pictures have been written.
 */
async function main(word = '') {
  for (const {name, svg} of wordMarks()) await write(`assets/icons/${name}`, svg);
  await write('assets/audio/dindong.wav', noticeSound());
  for (const pictures of FOLDERS.filter(({folder}) => folder.includes(word))) {
    await writePictures(pictures);
    process.stdout.write(`${pictures.folder}: ${Object.keys(pictures.drawings).length} pictures\n`);
  }
}

// The first two entries of argv are Node and the script, so the word is the third. Nothing here
// catches a failure, which therefore surfaces as an unhandled rejection.
void main(process.argv[2]);
