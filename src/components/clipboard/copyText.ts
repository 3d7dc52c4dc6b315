import {Toast} from '@/core/overlay/Toast';
import {t} from '@/i18n';
import {clipboard} from '@/platform/device/clipboard';

/** Puts a text on the clipboard and says how that went: believing in a failed copy, one pastes an older account. */
export async function copyText(text: string, successTitle = t('page.Common_Copy_Success')) {
  if (await clipboard.write(text)) Toast.showSuccess({title: successTitle});
  else Toast.showError({title: t('page.Common_Fail')});
}
