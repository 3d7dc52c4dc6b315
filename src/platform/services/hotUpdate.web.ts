import {settings} from '../appRecord';
import type {HotUpdate} from './hotUpdate.types';

const INSTALLED_KEY = 'HOT_UPDATE_LABEL';

type Release = {label: string; description: string};

/** The release that the host's version file names, unless this browser has taken it already. */
async function newRelease() {
  const response = await fetch(`${settings.apiHost}/hot-update.json`, {cache: 'no-store'});
  if (response.status === 404) return null;
  if (!response.ok) throw new Error(`The version file answered ${response.status}`);
  const release = (await response.json()) as Release | null;
  return release?.label === localStorage.getItem(INSTALLED_KEY) ? null : release;
}

/** A browser gets the newest script with every load, so installing only notes which release that will be. */
export const hotUpdate: HotUpdate = {
  start() {},
  check: newRelease,
  async install(onProgress) {
    const release = await newRelease();
    if (!release) return false;
    localStorage.setItem(INSTALLED_KEY, release.label);
    onProgress(1, 1);
    return true;
  },
  running: async () => localStorage.getItem(INSTALLED_KEY) ?? undefined,
};
