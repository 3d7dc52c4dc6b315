import CodePush from '@revopush/react-native-code-push';
import {Settings} from 'react-native';
import {settings} from '../appRecord';
import {device} from '../device/device';
import type {HotUpdate} from './hotUpdate.types';

const getKey = () => settings.deploymentKey[device.os];

/** Where an iPhone's client notes the updates that have failed, which it keeps until the next build from the store. */
const FAILED_KEY = 'CODE_PUSH_FAILED_UPDATES';

/**
 * Whether a failed update has run. An iPhone's client also notes what it could not download, or had no room for, but only
 * what it has installed names a script there. The other notes go: with one of them it would not note a later crash.
 */
function hasRun(hash: string) {
  if (device.os === 'android') return true;
  const failed = Settings.get(FAILED_KEY) as {packageHash: string; bundlePath?: string}[];
  const taken = failed.filter(({bundlePath}) => bundlePath);
  Settings.set({[FAILED_KEY]: taken});
  return taken.some(({packageHash}) => packageHash === hash);
}

/** The service goes on offering what has failed on this phone, where it would only fail again. */
async function findUpdate() {
  const update = getKey() ? await CodePush.checkForUpdate(getKey()) : null;
  return update?.failedInstall && hasRun(update.packageHash) ? null : update;
}

export const hotUpdate: HotUpdate = {
  start() {
    // It can only fail to tell the service, which is told again at the next start.
    if (getKey()) CodePush.notifyAppReady().catch(() => {});
  },
  async check() {
    const update = await findUpdate();
    // Whatever was typed as the description, the start must get over it.
    return update && {description: typeof update.description === 'string' ? update.description : ''};
  },
  async install(onProgress) {
    const update = await findUpdate();
    if (!update) return false;
    // An iPhone's client ends the app when it is to note a failed update that holds a null, at each start again.
    for (const [name, value] of Object.entries(update)) if (value === null) Reflect.deleteProperty(update, name);
    const files = await update.download(({receivedBytes, totalBytes}) => onProgress(receivedBytes, totalBytes));
    // The library looks for a signature only in an archive. A bare script, which has none, it takes from anybody.
    if (!('bundlePath' in files)) throw new Error('The update is no archive');
    await files.install(CodePush.InstallMode.ON_NEXT_RESTART);
    return true;
  },
  running: async () => (getKey() ? (await CodePush.getUpdateMetadata())?.label : undefined),
};
