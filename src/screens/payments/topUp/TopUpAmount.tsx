import {useState} from 'react';
import {Draft} from '@/components/form/Draft';
import {DraftButton} from '@/components/form/DraftButton';
import {digitLimitOf, plainAmount, type Absent} from '@/components/money/amount';
import {inFull, MoneyFormat} from '@/components/money/moneyFormat';
import {MoneyInput} from '@/components/money/MoneyInput';
import type {ThemeKey} from '@/core/look/palettes';
import type {TopUpLimits} from '@/domain/orders/orderParams';
import {t} from '@/i18n';
import {TipLine} from '../TipLine';
import {TopUpAmountStyles} from './topUpAmountStyles';
import {checkTransfer} from './topUpRules';

type TopUpAmountProps = {
  theme: ThemeKey;
  currency: string | Absent;
  limits: TopUpLimits;
  /** The rest of the form is filled in. */
  isReady?: boolean;
  /** Gets the amount as the server takes it. */
  onNext: (RechargeAmount: string) => void;
};

/** The amount of a top-up with its limits, and the button that sends it. */
export function TopUpAmount({theme, currency, limits, isReady = true, onNext}: TopUpAmountProps) {
  const [draft] = useState(() => new Draft(''));
  const {RecharMinAmount: min, RecharMaxAmount: max} = limits;
  const ceiling = (max ?? -1) >= 0 ? max : undefined;
  return (
    <>
      <MoneyInput
        theme={theme}
        title={t('page.Wallet_In_Amount')}
        currency={currency ?? undefined}
        maxLength={digitLimitOf(currency)}
        maxAmount={ceiling}
        style={TopUpAmountStyles.amount}
        onChangeText={(text) => draft.set(plainAmount(text))}
      />
      {Number(min) > 0 && <TipLine theme={theme} label="page.Wallet_In_Min" value={inFull(min, currency)} />}
      {ceiling !== undefined && <TipLine theme={theme} label="page.Wallet_In_Max" value={inFull(max, currency)} />}
      <DraftButton
        of={draft}
        isReady={(amount) => isReady && checkTransfer(amount, currency, limits)}
        theme={theme}
        title={t('page.Common_Next')}
        style={TopUpAmountStyles.button}
        onPress={(amount) => onNext(MoneyFormat.formatMoneyUpload(amount, currency))}
      />
    </>
  );
}
