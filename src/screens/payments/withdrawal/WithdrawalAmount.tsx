import {useState} from 'react';
import {Draft, FromDraft} from '@/components/form/Draft';
import {DraftButton} from '@/components/form/DraftButton';
import {digitLimitOf, isSameAmount, plainAmount} from '@/components/money/amount';
import {inFull, MoneyFormat} from '@/components/money/moneyFormat';
import {MoneyInput} from '@/components/money/MoneyInput';
import {Note} from '@/components/money/Note';
import type {ThemeKey} from '@/core/look/palettes';
import {isBeyond} from '@/domain/payment/largeAmount';
import {ShortageNote} from '@/domain/payment/ShortageNote';
import {t} from '@/i18n';
import {labelOf} from '../labelsAndLimits';
import {TipLine} from '../TipLine';
import {TransferOutStyles} from './transferOutStyles';
import {allowsAmount, ceilingOf, feeOf, tipsOf, type Withdrawal, type WithdrawalRules} from './withdrawalRules';

type WithdrawalAmountProps = {
  theme: ThemeKey;
  rules: WithdrawalRules;
  /** The form says where the money is to go. */
  hasPayee: boolean;
  /** Not told when the field only writes the same amount in another way. */
  onChange: () => void;
  onSubmit: (withdrawal: Withdrawal) => void;
};

/** The amount of a withdrawal with its fee and its rules, and the button that sends it. */
export function WithdrawalAmount({theme, rules, hasPayee, onChange, onSubmit}: WithdrawalAmountProps) {
  const [draft] = useState(() => new Draft(''));
  const {Currency} = rules;
  const isTooMuch = (amount: string) => isBeyond(rules.AccountBalance, amount);

  function change(text: string) {
    if (!isSameAmount(text, draft.value)) onChange();
    draft.set(plainAmount(text));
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
      <FromDraft of={draft} pick={(amount) => inFull(feeOf(rules, amount), Currency)}>
        {(fee) => (
          <Note theme={theme} label={labelOf('page.Common_Charge02')} figure={fee} style={TransferOutStyles.fee} />
        )}
      </FromDraft>
      <FromDraft of={draft} pick={isTooMuch}>
        {(isShort) => <ShortageNote theme={theme} isShort={isShort} style={TransferOutStyles.fee} />}
      </FromDraft>
      {tipsOf(rules).map((tip) => (
        <TipLine key={tip.label} theme={theme} {...tip} />
      ))}
      <DraftButton
        of={draft}
        isReady={(amount) => hasPayee && allowsAmount(rules, amount) && !isTooMuch(amount)}
        theme={theme}
        title={t('page.Common_Submit')}
        style={TransferOutStyles.submit}
        onPress={(typed) =>
          onSubmit({amount: MoneyFormat.formatMoneyUpload(typed, Currency), fee: feeOf(rules, typed)})
        }
      />
    </>
  );
}
