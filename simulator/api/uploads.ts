import {randomUUID} from 'node:crypto';
import {refuse, signedIn, type ApiCall, type Area, type PlainFile} from '../area';
import {BASE_PREFIXES, baseAddresses} from '../bases';
import {areaState} from '../world';

/** By what a file starts with: the app declares no useful type, and a name says nothing. */
const FORMATS = [
  {start: /^ffd8ff/, ending: 'jpg', type: 'image/jpeg'},
  {start: /^89504e47/, ending: 'png', type: 'image/png'},
  {start: /^47494638/, ending: 'gif', type: 'image/gif'},
  {start: /^424d/, ending: 'bmp', type: 'image/bmp'},
  {start: /^52494646.{8}57454250/, ending: 'webp', type: 'image/webp'},
  {start: /^.{8}66747970/, ending: 'heic', type: 'image/heic'},
];

const uploadsOf = areaState(() => new Map<string, PlainFile>());

/**
 * Keeps the picture in a form's `files` field, and refuses the call when there is none. `path` is what avatars are
 * known by, `address` the whole address.
 */
export function keepUpload({world, origin, files}: Pick<ApiCall, 'world' | 'origin' | 'files'>) {
  const file = files.find(({field, name}) => field === 'files' && name);
  const head = file?.bytes.subarray(0, 12).toString('hex') ?? '';
  const format = FORMATS.find(({start}) => start.test(head));
  if (!file || !format) refuse('E100');
  const path = `/Uploads/${randomUUID()}.${format.ending}`;
  uploadsOf(world).set(path, {type: format.type, body: file.bytes});
  return {path, address: baseAddresses(origin).TransactionApi + path};
}

export const uploadsArea: Area = {
  api: {TransactionApi: {'/Upload/ImgUpload': signedIn((call) => [keepUpload(call).address])}},
  files: {[`${BASE_PREFIXES.TransactionApi}/`]: (name, {world}) => uploadsOf(world).get(`/${name}`)},
};
