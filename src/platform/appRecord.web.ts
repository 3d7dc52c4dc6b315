import Constants from 'expo-constants';
import type {AppRecord, Settings} from './appRecord.types';

// `app.config.ts` writes both records, into the browser's script itself.
const built = Constants.expoConfig?.extra as {appRecord: AppRecord; settings: Settings};

export const {appRecord} = built;
/** Without a configured host the browser app asks the server that it came from. */
export const settings: Settings = {...built.settings, apiHost: built.settings.apiHost || location.origin};
