import {useState, type ReactNode} from 'react';
import {StyleSheet} from 'react-native';
import {plainAmount} from '@/components/money/amount';
import {MoneyInput, type MoneyInputProps} from '@/components/money/MoneyInput';
import {AppButton} from '@/core/look/AppButton';
import type {ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {amountToSend} from '@/domain/payment/amountToSend';
import {isBeyond} from '@/domain/payment/largeAmount';
import {ShortageNote} from '@/domain/payment/ShortageNote';
import {t} from '@/i18n';

export type AmountFormProps = Pick<MoneyInputProps, 'title' | 'maxAmount'> & {
  theme: ThemeKey;
  /** Stands below the field. */
  note: ReactNode;
  /** Decides how the amount is sent; the field itself takes cents in every currency. */
  currency: string;
  hasPayee: boolean;
  /** Gets the amount as it is to be sent. */
  onSubmit: (amount: string) => void;
};

/** It holds the typed text, so that a key draws nothing else. */
export function AmountForm({theme, note, currency, hasPayee, onSubmit, ...field}: AmountFormProps) {
  const [value, setValue] = useState('');
  const isShort = isBeyond(field.maxAmount, value);
  const amount = hasPayee && !isShort ? amountToSend(value, currency) : undefined;
  return (
    <>
      <MoneyInput {...field} theme={theme} onChangeText={(text) => setValue(plainAmount(text))} />
      {note}
      <ShortageNote theme={theme} isShort={isShort} style={styles.shortage} />
      <AppButton
        theme={theme}
        title={t('page.Common_Submit')}
        type={amount ? AppButton.type.ACTIVE : AppButton.type.DISABLED}
        onPress={() => amount && onSubmit(amount)}
        style={styles.submit}
      />
    </>
  );
}

const styles = StyleSheet.create({
  shortage: {marginHorizontal: StyleConstants.designSpace},
  submit: {marginVertical: 20, marginHorizontal: StyleConstants.designSpace},
});
