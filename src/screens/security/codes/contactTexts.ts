import type {UserRecord} from '@/core/store/userRecord';
import type {TextKey} from '@/i18n';

export type Contact = 'Mobile' | 'Email';

type ContactTexts = Record<'title' | 'tip' | 'placeholder' | 'success', TextKey>;

const TEXTS: Record<Contact, Record<'change' | 'bind', ContactTexts>> = {
  Mobile: {
    change: {
      title: 'page.Phone_Change',
      tip: 'page.Phone_Change_Tip',
      placeholder: 'page.Common_Input_Phone01',
      success: 'page.Phone_Change_Success',
    },
    bind: {
      title: 'page.Phone_Bind',
      tip: 'page.Phone_Bind_Tip01',
      placeholder: 'page.Common_Input_Phone',
      success: 'page.Phone_Bind_Success',
    },
  },
  Email: {
    change: {
      title: 'page.Email_Change',
      tip: 'page.Email_Change_Tip',
      placeholder: 'page.Common_Input_Email',
      success: 'page.Email_Change_Success',
    },
    bind: {
      title: 'page.Email_Bind',
      tip: 'page.Email_Bind_Tip01',
      placeholder: 'page.Common_Input_Email',
      success: 'page.Email_Bind_Success',
    },
  },
};

/** The pages speak of changing a contact that the user has, and of binding one that they lack. */
export const contactTexts = (contact: Contact, user: Pick<UserRecord, Contact>) =>
  TEXTS[contact][user[contact] ? 'change' : 'bind'];
