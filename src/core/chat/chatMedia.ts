import {isWebAddress} from '@/core/network/addresses';
import {newGuid} from '@/core/storage/deviceUuid';
import {reportError} from '@/platform/services/crashReports';
import {files} from '@/platform/storage/files';

// Messages name their files below the document folder, because iOS moves that folder with every update.
const FOLDER = 'chat';
const CHAT_FILE = /^chat\/[\w-]+\.\w+$/;
const DATA_URI = /^data:(image|audio)\/([^;,]*);base64,/;
const HAS_SCHEME = /^[a-z][a-z\d+.-]*:/i;
const LARGEST_PICTURE_BYTES = 20 * 1024 * 1024;

/** An ending comes from another user, so only these are taken. The first stands in for all others. */
const ENDINGS = {image: ['jpg', 'jpeg', 'png', 'gif', 'webp', 'heic'], audio: ['m4a', 'aac', 'mp3', 'wav']} as const;

type MediaKind = keyof typeof ENDINGS;

function newPath(kind: MediaKind, ending: string | undefined) {
  const known = ENDINGS[kind].find((candidate) => candidate === ending?.toLowerCase());
  return `${FOLDER}/${newGuid()}.${known ?? ENDINGS[kind][0]}`;
}

export const endingOf = (address: string) => /\.(\w+)$/.exec(address.replace(/[?#].*/, ''))?.[1];

export function isChatFile(path: unknown): path is string {
  return typeof path === 'string' && CHAT_FILE.test(path);
}

/** What a picture or a player loads for a message's `mediaPath`. */
export function mediaAddress(path: string) {
  return HAS_SCHEME.test(path) ? path : files.url(path);
}

/** Whether nothing but a lack of room can keep a data URI from becoming a file. iPhones take none without its padding. */
export function isMedia(dataUri: unknown) {
  if (typeof dataUri !== 'string' || !DATA_URI.test(dataUri)) return false;
  const base64 = dataUri.replace(DATA_URI, '').replace(/\s/g, '');
  try {
    return btoa(atob(base64)) === base64;
  } catch {
    return false;
  }
}

/**
 * Turns the data URI of a picture or a recording into a file of the chat folder, and gives its path for `mediaPath`.
 * Gives nothing when it is no such URI or cannot be written.
 */
export async function decodeAudio(dataUri: unknown): Promise<string | undefined> {
  if (typeof dataUri !== 'string') return undefined;
  const [head, kind, ending] = DATA_URI.exec(dataUri) ?? [];
  if (!head) return undefined;
  const path = newPath(kind === 'audio' ? 'audio' : 'image', ending);
  const writing = files.writeBase64(path, dataUri.slice(head.length));
  // What a peer has spoilt is no fault of this phone.
  writing.catch((error: unknown) => isMedia(dataUri) && reportError(error));
  return orNothing(path, writing);
}

/** Fetches a picture that another user names, without any of the app's headers. Gives nothing when that fails. */
export async function downloadPicture(address: unknown): Promise<string | undefined> {
  if (typeof address !== 'string' || !isWebAddress(address)) return undefined;
  const path = newPath('image', endingOf(address));
  return orNothing(path, files.download(address, path, undefined, LARGEST_PICTURE_BYTES));
}

/**
 * Keeps a picture or a recording of the user's own, whose file the system may clear away. `source` is a URI or a path of
 * `files`; the copy gets the ending of `name`.
 */
export function copyMedia(kind: MediaKind, source: string, name = source): Promise<string | undefined> {
  const path = newPath(kind, endingOf(name));
  const rewrite = async () => files.write(path, await files.read(source));
  const copying = HAS_SCHEME.test(source) ? files.copy(source, path) : rewrite();
  copying.catch(reportError);
  return orNothing(path, copying);
}

/** A message goes on without the file: it keeps its thumbnail or its original, so there is nothing to tell the user. */
function orNothing(path: string, writing: Promise<void>) {
  return writing.then(
    () => path,
    () => undefined,
  );
}

/** Deletes nothing outside the chat folder, whatever a message names. */
export function removeMedia(path: string) {
  if (isChatFile(path)) files.remove(path).catch(reportError);
}

export function removeAllMedia() {
  files.remove(FOLDER).catch(reportError);
}
