import type {Absent, Amount} from '@/components/money/amount';
import {HIDDEN_AMOUNT} from '@/components/money/amountTexts';
import {inFull} from '@/components/money/moneyFormat';

export const balanceText = (amount: Amount | Absent, currency: string | Absent, showMoney: boolean) =>
  showMoney ? inFull(amount, currency) : HIDDEN_AMOUNT;
