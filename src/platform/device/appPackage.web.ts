import {saveDownload} from '../browser/saveDownload';
import {files} from '../storage/files';

/** A browser has no installer: it saves the package among the user's downloads. */
export async function openAppPackage(path: string) {
  const bytes = new Uint8Array(await files.read(path));
  saveDownload(new Blob([bytes], {type: 'application/vnd.android.package-archive'}), path);
  await files.remove(path);
}
