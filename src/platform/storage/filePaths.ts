/** An address that fails to load without asking any server. */
export const NO_FILE_URL = 'data:,';

/** Whether this is the address of a file on the device, as pickers and recorders give it, and no path of `files`. */
export const isDeviceAddress = (source: string) => /^(file|content|blob):/.test(source);

export function checkedAddress(address: string) {
  if (!isDeviceAddress(address)) throw new Error('The address names no file of this device');
  return address;
}

/** Whether a relative path names something below the folder that it starts from. */
export const staysInside = (path: string) =>
  !/[\\\0]/.test(path) && path.split('/').every((name) => name !== '' && name !== '.' && name !== '..');

export function checkedPath(path: string) {
  if (!staysInside(path)) throw new Error('The path leaves the document folder');
  return path;
}

/** For stores that know whole paths only: those that are `path` or lie below it. */
export function pathsAt(paths: Iterable<string>, path: string) {
  const folder = `${checkedPath(path)}/`;
  return [...paths].filter((other) => other === path || other.startsWith(folder));
}

/** For stores that know whole paths only: the names directly in a folder. */
export function namesIn(paths: Iterable<string>, folder: string) {
  const names = pathsAt(paths, folder).map((path) => path.slice(folder.length + 1).replace(/\/.*/, ''));
  return [...new Set(names)].filter(Boolean);
}
