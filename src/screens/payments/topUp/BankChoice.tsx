import {useRef} from 'react';
import {View} from 'react-native';
import {BankCardCell} from '@/components/bank/BankCardCell';
import {bankHelper, logoOf} from '@/components/bank/bankHelper';
import {BankPickerSheet, type BankPickerSheetHandle} from '@/components/bank/BankPickerSheet';
import type {ThemeKey} from '@/core/look/palettes';
import type {TopUpBank} from '@/domain/orders/orderParams';
import {t} from '@/i18n';
import {TopUpAmountStyles} from './topUpAmountStyles';

type BankChoiceProps = {
  theme: ThemeKey;
  banks: readonly TopUpBank[] | null | undefined;
  bank: TopUpBank | undefined;
  /** Shown as a tag before the bank's name. */
  currency?: string | null;
  selTip?: string;
  /** Stands between a press on the row and the sheet. */
  beforeOpening?: (open: () => void) => void;
  onChoose: (bank: TopUpBank) => void;
};

/** The row that shows the chosen bank, between two separators, and the sheet to choose it from. */
export function BankChoice({theme, banks, bank, beforeOpening = (open) => open(), onChoose, ...row}: BankChoiceProps) {
  const sheet = useRef<BankPickerSheetHandle>(null);
  const separator = <View style={TopUpAmountStyles.separator(theme)} />;
  return (
    <>
      {separator}
      <BankCardCell
        {...row}
        theme={theme}
        isSel
        bankIcon={bank && logoOf(bank)}
        bankName={bank && bankHelper.getBankName(bank.BankCode, bank.BankName)}
        style={TopUpAmountStyles.bank}
        callback={() => beforeOpening(() => sheet.current?.show())}
      />
      {separator}
      <BankPickerSheet
        ref={sheet}
        theme={theme}
        title={t('page.Common_Sel_Bank01')}
        banks={banks}
        callback={onChoose}
      />
    </>
  );
}
