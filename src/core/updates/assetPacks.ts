import {reportUnlessOffline} from '@/core/network/reportUnlessOffline';
import {AppStorage} from '@/core/storage/appStorage';
import {reportError} from '@/platform/services/crashReports';
import {files} from '@/platform/storage/files';
import {clearPictureCache} from '@/platform/storage/pictureCache';
import {unzip} from './unzip';

/** An entry of the configuration's `ResourceInfo`. */
export type AssetPack = {ResourceType: string | number; HashValue?: string | null; Url?: string | null};

/** What a pack needs to be installed. Its name becomes a folder, so it may hold only plain characters. */
function usable({Url, HashValue}: AssetPack) {
  if (typeof Url !== 'string' || !HashValue) return undefined;
  const name = Url.replace(/[?#].*/, '').match(/\/([\w-][\w.-]*)\.zip$/)?.[1];
  return name ? {url: Url, hash: HashValue, folder: name, file: `${name}.zip`} : undefined;
}

const noteVersion = async ({ResourceType}: AssetPack, hash: string) =>
  AppStorage.setAssetsVersion({...(await AppStorage.getAssetsVersion()), [ResourceType]: hash});

/**
 * Installs the packs that hold most of the app's pictures. They go into the app's own folder, for which no system
 * asks a permission. Both steps handle one pack after another, stop at the first failure and never reject.
 */
export const AssetManager = {
  /** Whether all packs were downloaded. `onProgress` is told the fraction of the whole, to four decimals. */
  async getAssets(packs: readonly AssetPack[], onProgress?: (fraction: number) => void) {
    for (const [index, record] of packs.entries()) {
      const pack = usable(record);
      if (!pack) {
        reportError(new Error(`No pack can be had from ${record.Url}`));
        return false;
      }
      try {
        await files.download(pack.url, pack.file, (received, total) => {
          const part = total > 0 ? Math.min(received / total, 1) : 0;
          onProgress?.(Number(((index + part) / packs.length).toFixed(4)));
        });
      } catch (error) {
        reportUnlessOffline(error);
        return false;
      }
    }
    onProgress?.(1);
    return true;
  },

  /** Whether all downloaded packs were unpacked. A pack's version is recorded only after its last file. */
  async unzipAssets(packs: readonly AssetPack[]) {
    for (const record of packs) {
      const pack = usable(record);
      if (!pack) return false;
      try {
        await unzip(pack.file, pack.folder);
        await clearPictureCache().catch(reportError);
      } catch (error) {
        reportError(error);
        return false;
      }
      // A version that cannot be noted only means that the next start installs the pack again.
      await noteVersion(record, pack.hash).catch(reportError);
      await files.remove(pack.file).catch(reportError);
    }
    return true;
  },
};
