import {DateUtil} from '@/core/basics/dateUtil';
import {Toast} from '@/core/overlay/Toast';
import {t} from '@/i18n';
import {album} from '@/platform/media/album';
import {reportError} from '@/platform/services/crashReports';
import {files} from '@/platform/storage/files';

/** Puts a picture into the photo album, named by the time and `ending`, and says whether that worked. */
export async function savePicture(base64: string, ending: string): Promise<boolean> {
  const path = DateUtil.dateFormat(new Date(), 'yyyyMMddhhmmss') + ending;
  try {
    await files.writeBase64(path, base64);
    return await album.save(path).then(
      () => true,
      () => false,
    );
  } catch (error) {
    reportError(error);
    return false;
  } finally {
    await files.remove(path).catch(reportError);
  }
}

export function showSaveOutcome(isSaved: boolean) {
  if (isSaved) Toast.showSuccess({title: t('page.Common_Save_Success')});
  else Toast.showError({title: t('page.Common_Save_Fail')});
}
