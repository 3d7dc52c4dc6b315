import CodePush from '@revopush/react-native-code-push';
import {settings} from '../appRecord';
import {device} from '../device/device';
import type {HotUpdate} from './hotUpdate.types';

const getKey = () => settings.deploymentKey[device.os];

export const hotUpdate: HotUpdate = {
  start() {
    CodePush.allowRestart();
    // It can only fail to tell the service, which is told again at the next start.
    if (getKey()) CodePush.notifyAppReady().catch(() => {});
    return () => CodePush.disallowRestart();
  },
  async check() {
    const update = getKey() ? await CodePush.checkForUpdate(getKey()) : null;
    return update && {description: update.description || ''};
  },
  async install(onProgress) {
    const status = await CodePush.sync(
      {installMode: CodePush.InstallMode.ON_NEXT_RESTART},
      undefined,
      ({receivedBytes, totalBytes}) => onProgress(receivedBytes, totalBytes),
    );
    const {UPDATE_INSTALLED, UPDATE_IGNORED, UNKNOWN_ERROR} = CodePush.SyncStatus;
    if (status === UPDATE_INSTALLED) return 'installed';
    return status === UPDATE_IGNORED || status === UNKNOWN_ERROR ? 'failed' : 'none';
  },
  running: async () => (getKey() ? (await CodePush.getUpdateMetadata())?.label : undefined),
  restart: () => CodePush.restartApp(),
};
