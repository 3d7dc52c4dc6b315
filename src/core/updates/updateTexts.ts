import {ownText, type TextKey} from '@/i18n';
import {UpdateStatus, UpdateType} from './updateState';

type CardTexts = {
  title: TextKey;
  /** What the user can do about it. */
  hint?: () => string;
  /** The button that starts the update, or starts it again. */
  action?: TextKey;
  /** The button that leaves the app. */
  exit?: TextKey;
  /** The `exit` button goes on without the update instead. */
  canSkip?: true;
};

const RETRY_OR_EXIT = {action: 'page.Common_Retry', exit: 'page.Common_Exit'} as const;
/** An update that fails at every start must not lock the user out. */
const RETRY_OR_SKIP = {action: 'page.Common_Retry', exit: 'page.Common_Cancel', canSkip: true} as const;

const HOT_UPDATE_CARDS: Record<number, CardTexts> = {
  [UpdateStatus.OFFERED]: {title: 'page.Update_New_Version', action: 'page.Update_Now', exit: 'page.Common_Exit'},
  [UpdateStatus.RUNNING]: {title: 'page.Update_Download_Version'},
  [UpdateStatus.FINISHED]: {title: 'page.Update_Finish_Version', exit: 'page.Common_Confirm'},
  [UpdateStatus.FAILED]: {title: 'page.Update_Fail_Version', ...RETRY_OR_SKIP},
  [UpdateStatus.TIMED_OUT]: {title: 'page.Update_TimeOut_Version', ...RETRY_OR_SKIP},
};

/** Where a kind of update reads differently from a hot update. */
const OWN_CARDS: Record<number, Record<number, CardTexts>> = {
  [UpdateType.APP_PACKAGE]: {
    [UpdateStatus.OFFERED]: {title: 'page.Update_New_Apk', action: 'page.Update_Download', exit: 'page.Common_Exit'},
    [UpdateStatus.RUNNING]: {title: 'page.Update_Download_Apk'},
    [UpdateStatus.FINISHED]: {title: 'page.Update_Finish_Apk', exit: 'page.Common_Confirm'},
    [UpdateStatus.FAILED]: {title: 'page.Update_Fail_Apk', ...RETRY_OR_EXIT},
    [UpdateStatus.TIMED_OUT]: {title: 'page.Update_TimeOut_Apk', ...RETRY_OR_EXIT},
  },
  [UpdateType.ASSET_PACKS]: {
    [UpdateStatus.RUNNING]: {title: 'page.Common_Assets_Download'},
    [UpdateStatus.FAILED]: {
      title: 'page.Update_Fail_Apk',
      hint: () => ownText('packsHint'),
      ...RETRY_OR_EXIT,
    },
  },
};

/** What the update dialog's card says; nothing for a status that has no card. */
export const updateTexts = (status: number, type: number) => OWN_CARDS[type]?.[status] ?? HOT_UPDATE_CARDS[status];
