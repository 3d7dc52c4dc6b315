import {saveDownload} from '../browser/saveDownload';
import {files} from '../storage/files';
import type {Album} from './album.types';

/** A browser's album is its folder of downloads. */
export const album: Album = {
  save: async (path) => saveDownload(await files.part(path, {name: path, type: 'application/octet-stream'}), path),
};
