import type {Ref} from 'react';
import type {ThemeKey} from '@/core/look/palettes';
import {t} from '@/i18n';
import {ActionSheet, type ActionSheetHandle} from './ActionSheet';

type CurrencySheetProps = {
  theme: ThemeKey;
  currencys: readonly {Currency: string}[];
  /** `title` is the chosen record's `Currency`. */
  callback: (entry: {title: string}, index: number) => void;
  ref?: Ref<ActionSheetHandle>;
};

export function CurrencySheet({theme, currencys, callback, ref}: CurrencySheetProps) {
  return (
    <ActionSheet
      ref={ref}
      theme={theme}
      title={t('page.Common_Choose')}
      actions={currencys.map(({Currency}) => ({title: Currency}))}
      callback={(entry, index) => entry && callback(entry, index)}
    />
  );
}
