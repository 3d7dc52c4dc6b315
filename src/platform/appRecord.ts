import Constants from 'expo-constants';
import type {AppRecord, Settings} from './appRecord.types';
import {ownHost} from './ownHost';

// `app.config.ts` writes both records.
const built = Constants.expoConfig?.extra as {appRecord: AppRecord; settings: Settings};

export const appRecord = built.appRecord;
export const settings: Settings = {...built.settings, apiHost: built.settings.apiHost || ownHost()};
export type {BrandKey} from './appRecord.types';
