import CodePush from '@revopush/react-native-code-push';
import {settings} from '../appRecord';
import {device} from '../device/device';
import type {HotUpdate} from './hotUpdate.types';

const getKey = () => settings.deploymentKey[device.os];

/** The service goes on offering what has failed on this phone, where it would only fail again. */
async function findUpdate() {
  const update = getKey() ? await CodePush.checkForUpdate(getKey()) : null;
  return update?.failedInstall ? null : update;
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
    const files = await update.download(({receivedBytes, totalBytes}) => onProgress(receivedBytes, totalBytes));
    // The library looks for a signature only in an archive. A bare script, which has none, it takes from anybody.
    if (!('bundlePath' in files)) throw new Error('The update is no archive');
    await files.install(CodePush.InstallMode.ON_NEXT_RESTART);
    return true;
  },
  running: async () => (getKey() ? (await CodePush.getUpdateMetadata())?.label : undefined),
};
