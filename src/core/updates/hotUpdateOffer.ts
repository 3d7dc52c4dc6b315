import {giveUpAfter} from '@/core/basics/patience';
import {reportUnlessOffline} from '@/core/network/reportUnlessOffline';
import {Toast} from '@/core/overlay/Toast';
import {AppStorage} from '@/core/storage/appStorage';
import {t} from '@/i18n';
import type {Device} from '@/platform/device/device.types';
import {reportError} from '@/platform/services/crashReports';
import {hotUpdate} from '@/platform/services/hotUpdate';

/** The hot-update client has no limit of its own, and a silent service must not keep the app from starting. */
const HOT_UPDATE_CHECK_MS = 15000;
/** A hot-update service that was silent the last time may not hold up every start. */
const SILENT_HOT_UPDATE_CHECK_MS = 3000;

/** On iOS a description begins with this many characters of the version that the update is made for. */
const VERSION_PREFIX_LENGTH = 9;

const dotless = (version: string) => version.replaceAll('.', '');

/** An update's description is its version. The platform numbers its releases so that they compare as texts. */
export function offersHotUpdate(os: Device['os'], description: string, version: string) {
  const isNewer = dotless(description) > dotless(version);
  if (os === 'android') return isNewer || description === '';
  // A shorter version has no such sign. The service too offers only what is made for the installed build.
  if (version.length < VERSION_PREFIX_LENGTH) return isNewer;
  return (
    isNewer &&
    description.length >= VERSION_PREFIX_LENGTH &&
    version.includes(description.slice(0, VERSION_PREFIX_LENGTH))
  );
}

/** The update that the service has for this phone. If it can't be asked, the user is told so, and there is none. */
export async function findHotUpdate() {
  let isSilent = await AppStorage.getHotUpdateSilent().catch(reportError);
  const noteSilent = (now: boolean) => AppStorage.setHotUpdateSilent((isSilent = now)).catch(reportError);
  try {
    return await new Promise<{description: string} | null>((resolve, reject) => {
      const stopWaiting = giveUpAfter(isSilent ? SILENT_HOT_UPDATE_CHECK_MS : HOT_UPDATE_CHECK_MS, () => {
        void noteSilent(true);
        reject(new Error('The hot-update service has timed out'));
      });
      void hotUpdate
        .check()
        .then(resolve, reject)
        .finally(() => {
          stopWaiting();
          // An answer that comes too late counts too: the next start waits for it again.
          if (isSilent) void noteSilent(false);
        });
    });
  } catch (error) {
    reportUnlessOffline(error);
    await new Promise<void>((callback) => Toast.showError({title: t('page.Version_Check_Error'), callback}));
    return null;
  }
}
