import {files} from './files';

/** A browser has no installer: it saves the package among the user's downloads. */
export async function openAppPackage(path: string) {
  const bytes = new Uint8Array(await files.read(path));
  const link = document.createElement('a');
  link.href = URL.createObjectURL(new Blob([bytes], {type: 'application/vnd.android.package-archive'}));
  link.download = path;
  link.click();
  await files.remove(path);
}
