import type {Ref} from 'react';
import {PickerSheet, type PickerSheetHandle} from '@/components/sheets/PickerSheet';
import {t} from '@/i18n';

type YearPickerSheetProps = {
  startYear: number;
  endYear: number;
  callBackDataValue: (year: number) => void;
  ref: Ref<PickerSheetHandle>;
};

/** A wheel of years, the newest first. */
export function YearPickerSheet({startYear, endYear, callBackDataValue, ref}: YearPickerSheetProps) {
  return (
    <PickerSheet
      ref={ref}
      title={t('page.Date_Choose_Title')}
      cancel={t('page.Common_Cancel')}
      confirm={t('page.Common_Confirm')}
      data={Array.from({length: endYear - startYear + 1}, (_, back) => String(endYear - back))}
      callBackDataValue={(year) => callBackDataValue(Number(year))}
    />
  );
}
