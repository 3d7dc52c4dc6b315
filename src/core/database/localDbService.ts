import {accountSettings} from './accountSettings';
import {contacts} from './contacts';
import {pushInfo} from './pushInfo';
import {storedUuid} from './storedUuid';

/** A user's data on the device, but for chats and cached records. Nothing throws: a failure gives an empty value. */
export const LocalDbService = {...contacts, ...pushInfo, ...accountSettings, ...storedUuid};
