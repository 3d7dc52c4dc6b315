import type {Album} from './album.types';
import {files} from './files';

/** The browser reads the picture some time after the click, perhaps only when the user has chosen a folder. */
const DOWNLOAD_TIME = 60000;

/** A browser's album is its folder of downloads. */
export const album: Album = {
  async save(path) {
    const link = document.createElement('a');
    link.href = URL.createObjectURL(files.part(path));
    link.download = path.slice(path.lastIndexOf('/') + 1);
    link.click();
    setTimeout(() => URL.revokeObjectURL(link.href), DOWNLOAD_TIME);
  },
};
