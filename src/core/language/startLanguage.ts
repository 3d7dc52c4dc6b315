import {AppStorage} from '@/core/storage/appStorage';
import type {AppThunk} from '@/core/store/state';
import {fromWireLanguage} from '@/i18n';
import {reportError} from '@/platform/services/crashReports';
import {setLocale} from './i18nSlice';
import {LanguageList} from './languageList';

/** Applies the stored language if it is acceptable, else applies and stores the default. Rejects when storage fails. */
const chooseLanguage =
  (isAcceptable: (code: string) => boolean): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const stored = fromWireLanguage((await AppStorage.getLanguage()) ?? '');
    const code = stored && isAcceptable(stored) ? stored : LanguageList.getDefaultLan();
    dispatch(setLocale(code));
    if (code !== stored) await AppStorage.setLanguage(code);
  };

/** Switches to the language and keeps it for the next start. */
export const applyLanguage =
  (code: string): AppThunk =>
  (dispatch) => {
    dispatch(setLocale(code));
    AppStorage.setLanguage(code).catch(reportError);
  };

/** The language of the first moments, before the server has said which ones it offers. */
export const applyStoredLanguage = (): AppThunk<Promise<void>> => (dispatch) =>
  dispatch(chooseLanguage(() => true)).catch((error: unknown) => {
    reportError(error);
    dispatch(setLocale(LanguageList.getDefaultLan()));
  });

/** Keeps the stored language only if the server offers it. */
export const handleInitLanguage = (): AppThunk<Promise<void>> => (dispatch) =>
  dispatch(chooseLanguage((code) => LanguageList.checkIsContain(code))).catch(async () => {
    dispatch(setLocale('en'));
    await AppStorage.setLanguage('en').catch(reportError);
  });
