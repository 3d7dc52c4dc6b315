import {Toast} from '@/core/overlay/Toast';
import {ownText} from '@/i18n';

/** A page has asked for another app, such as that of the user's bank. */
export function tellOfMissingApp() {
  Toast.showError({title: ownText('noApp')});
}
