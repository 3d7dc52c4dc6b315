import {useState} from 'react';
import {digitLimitOf, plainAmount, type Absent} from '@/components/money/amount';
import {inFull, MoneyFormat} from '@/components/money/moneyFormat';
import {MoneyInput} from '@/components/money/MoneyInput';
import {AppButton} from '@/core/look/AppButton';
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
  const [amount, setAmount] = useState('');
  const {RecharMinAmount: min, RecharMaxAmount: max} = limits;
  const ceiling = (max ?? -1) >= 0 ? max : undefined;
  const canGoOn = isReady && checkTransfer(amount, currency, limits);
  return (
    <>
      <MoneyInput
        theme={theme}
        title={t('page.Wallet_In_Amount')}
        currency={currency ?? undefined}
        maxLength={digitLimitOf(currency)}
        maxAmount={ceiling}
        style={TopUpAmountStyles.amount}
        onChangeText={(text) => setAmount(plainAmount(text))}
      />
      {Number(min) > 0 && <TipLine theme={theme} label="page.Wallet_In_Min" value={inFull(min, currency)} />}
      {ceiling !== undefined && <TipLine theme={theme} label="page.Wallet_In_Max" value={inFull(max, currency)} />}
      <AppButton
        theme={theme}
        title={t('page.Common_Next')}
        type={canGoOn ? AppButton.type.ACTIVE : AppButton.type.DISABLED}
        style={TopUpAmountStyles.button}
        onPress={() => onNext(MoneyFormat.formatMoneyUpload(amount, currency))}
      />
    </>
  );
}
