/** The browser reads the content some time after the click, perhaps only when the user has chosen a folder. */
const DOWNLOAD_TIME_MS = 60_000;

/** Puts the content among the user's downloads, under the last name of `path`. */
export function saveDownload(content: Blob, path: string) {
  const link = document.createElement('a');
  link.href = URL.createObjectURL(content);
  link.download = path.slice(path.lastIndexOf('/') + 1);
  link.click();
  setTimeout(() => URL.revokeObjectURL(link.href), DOWNLOAD_TIME_MS);
}
