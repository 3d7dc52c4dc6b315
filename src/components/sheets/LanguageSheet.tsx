import {useImperativeHandle, useRef, useState, type Ref} from 'react';
import {LanguageList, type LanguageEntry} from '@/core/language/languageList';
import type {ThemeKey} from '@/core/look/palettes';
import {AppStorage} from '@/core/storage/appStorage';
import {fromWireLanguage, t} from '@/i18n';
import {ActionSheet, type ActionSheetHandle} from './ActionSheet';

export type LanguageSheetHandle = {
  show: () => void;
  /** The entry of the stored language, else the English one. Rejects when the storage fails. */
  getLanguage: () => Promise<LanguageEntry>;
};

type LanguageSheetProps = {
  theme: ThemeKey;
  /** Setting and storing the language is up to the screen. */
  callback?: (entry: LanguageEntry, index: number) => void;
  ref?: Ref<LanguageSheetHandle>;
};

const getLanguage = async () =>
  LanguageList.getDefaultLanConfigWithKey(fromWireLanguage((await AppStorage.getLanguage()) ?? ''));

export function LanguageSheet({theme, callback, ref}: LanguageSheetProps) {
  const sheet = useRef<ActionSheetHandle>(null);
  const [languages] = useState(() => LanguageList.getLanguageList());
  useImperativeHandle(ref, () => ({show: () => sheet.current?.show(), getLanguage}), []);
  return (
    <ActionSheet
      ref={sheet}
      theme={theme}
      title={t('page.Common_Sel_Language')}
      actions={languages}
      callback={(entry, index) => entry && callback?.(entry, index)}
    />
  );
}
