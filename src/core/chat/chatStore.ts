import {Toast} from '@/core/overlay/Toast';
import {t} from '@/i18n';
import {ChatArchive} from './chatArchive';
import {removeAllMedia, removeMedia} from './chatMedia';

/** The stored chats of every user of this phone. */
export const ChatStore = new ChatArchive({
  showBurstNotice: () => Toast.show(t('page.Message_History')),
  removeMedia,
  removeAllMedia,
});
