import {useState, type ReactNode} from 'react';
import {StyleSheet} from 'react-native';
import {Draft, FromDraft} from '@/components/form/Draft';
import {DraftButton} from '@/components/form/DraftButton';
import {plainAmount} from '@/components/money/amount';
import {MoneyFormat} from '@/components/money/moneyFormat';
import {MoneyInput, type MoneyInputProps} from '@/components/money/MoneyInput';
import type {ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {isPayable} from '@/domain/payment/amountToSend';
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
  const [draft] = useState(() => new Draft(''));
  const isTooMuch = (amount: string) => isBeyond(field.maxAmount, amount);
  return (
    <>
      <MoneyInput {...field} theme={theme} onChangeText={(text) => draft.set(plainAmount(text))} />
      {note}
      <FromDraft of={draft} pick={isTooMuch}>
        {(isShort) => <ShortageNote theme={theme} isShort={isShort} style={styles.shortage} />}
      </FromDraft>
      <DraftButton
        of={draft}
        isReady={(amount) => hasPayee && isPayable(amount, currency) && !isTooMuch(amount)}
        theme={theme}
        title={t('page.Common_Submit')}
        onPress={(amount) => onSubmit(MoneyFormat.formatMoneyUpload(amount, currency))}
        style={styles.submit}
      />
    </>
  );
}

const styles = StyleSheet.create({
  shortage: {marginHorizontal: StyleConstants.designSpace},
  submit: {marginVertical: 20, marginHorizontal: StyleConstants.designSpace},
});
