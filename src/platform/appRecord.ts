import Constants from 'expo-constants';
import type {AppRecord, Settings} from './appRecord.types';
import {VERSION} from './version';

// `app.config.ts` writes both records. A phone has those of the installed build, also while a hot update runs.
const built = Constants.expoConfig?.extra as {appRecord: AppRecord; settings: Settings};

export const appRecord: AppRecord = {...built.appRecord, version: VERSION};
/** Without a configured host a phone asks the simulator of `npm start`, reached through `adb reverse` or iOS's simulator. */
export const settings: Settings = {...built.settings, apiHost: built.settings.apiHost || 'http://localhost:4000'};
export type {BrandKey} from './appRecord.types';
