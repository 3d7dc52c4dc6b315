import type {ChatRow} from '@/core/chat/chatRow';
import type {Contact} from '@/core/database/schema';
import type {Section} from '@/core/database/sectionLetter';

/** At most one is set. With none the scanner takes every kind of code. */
export type ScanMode = {isAngPao?: boolean; isFriend?: boolean; isTransfer?: boolean};

declare module '@/core/navigation/params' {
  interface RouteParams {
    scanCommon: ScanMode;
    /** With `type` 5 it opens on the requests that the user has sent. */
    friendNew: {type?: number};
    contactsSearch: {type: 0; contactsArr: Section<Contact>[]} | {type: 1; contactsArr: Section<ChatRow>[]};
  }
}
