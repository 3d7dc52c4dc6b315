import {memo, useState} from 'react';
import {digitLimitOf, isSameAmount, plainAmount} from '@/components/money/amount';
import {inFull, MoneyFormat} from '@/components/money/moneyFormat';
import {MoneyInput} from '@/components/money/MoneyInput';
import {Note} from '@/components/money/Note';
import {useLocale} from '@/core/language/useLocale';
import {AppButton} from '@/core/look/AppButton';
import type {ThemeKey} from '@/core/look/palettes';
import {isBeyond} from '@/domain/payment/largeAmount';
import {ShortageNote} from '@/domain/payment/ShortageNote';
import {t} from '@/i18n';
import {labelOf} from '../labelsAndLimits';
import {TipLine} from '../TipLine';
import {TransferOutStyles} from './transferOutStyles';
import {allowsAmount, ceilingOf, feeOf, tipsOf, type Withdrawal, type WithdrawalRules} from './withdrawalRules';

type Ruled = {theme: ThemeKey; rules: WithdrawalRules};

const Tips = memo(function Tips({theme, rules}: Ruled) {
  useLocale();
  return tipsOf(rules).map((tip) => <TipLine key={tip.label} theme={theme} {...tip} />);
});

type WithdrawalAmountProps = Ruled & {
  /** The form says where the money is to go. */
  hasPayee: boolean;
  /** Not told when the field only writes the same amount in another way. */
  onChange: () => void;
  onSubmit: (withdrawal: Withdrawal) => void;
};

/** The amount of a withdrawal with its fee and its rules, and the button that sends it. */
export function WithdrawalAmount({theme, rules, hasPayee, onChange, onSubmit}: WithdrawalAmountProps) {
  const [amount, setAmount] = useState('');
  const {Currency} = rules;
  const fee = feeOf(rules, amount);
  const isShort = isBeyond(rules.AccountBalance, amount);

  function change(text: string) {
    if (!isSameAmount(text, amount)) onChange();
    setAmount(plainAmount(text));
  }

  return (
    <>
      <MoneyInput
        theme={theme}
        title={t('page.Wallet_Out_Amount')}
        currency={Currency ?? undefined}
        maxLength={digitLimitOf(Currency)}
        maxAmount={ceilingOf(rules)}
        style={TransferOutStyles.amount}
        onChangeText={change}
      />
      <Note
        theme={theme}
        label={labelOf('page.Common_Charge02')}
        figure={inFull(fee, Currency)}
        style={TransferOutStyles.fee}
      />
      <ShortageNote theme={theme} isShort={isShort} style={TransferOutStyles.fee} />
      <Tips theme={theme} rules={rules} />
      <AppButton
        theme={theme}
        title={t('page.Common_Submit')}
        type={hasPayee && allowsAmount(rules, amount) && !isShort ? AppButton.type.ACTIVE : AppButton.type.DISABLED}
        style={TransferOutStyles.submit}
        onPress={() => onSubmit({amount: MoneyFormat.formatMoneyUpload(amount, Currency), fee})}
      />
    </>
  );
}
