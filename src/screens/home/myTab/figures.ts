import {HIDDEN_AMOUNT} from '@/components/money/amountTexts';
import {inFull} from '@/components/money/moneyFormat';
import {formatNumberForUser, NumberUtil} from '@/components/money/numberUtil';
import {UserType} from '@/core/config/userTypes';
import {presentFields} from '@/core/store/presentFields';
import type {ServerConfig} from '@/core/store/serverConfig';
import type {AccountRecord, Sparse, UserReport} from '@/core/store/userRecord';
import {t} from '@/i18n';

export type Figure = {label: string; value: string};

export type Balances = Pick<AccountRecord, 'Currency' | 'Total' | 'CashBalance' | 'RewardBalance'>;

const LONGEST_IN_COLUMN = 9;

const withNote = (text: string, note: string | null | undefined) => (note ? `${text}（${note}）` : text);

export function walletFigures({Currency, Total, CashBalance, RewardBalance}: Balances, showMoney: boolean) {
  const total = NumberUtil.formatNumberForUSD(Total, false);
  const cash = inFull(CashBalance, Currency);
  const chips = inFull(RewardBalance, Currency);
  const shown = (amount: string) => (showMoney ? amount : HIDDEN_AMOUNT);
  return {
    total: withNote('', `${t('page.Wallet_Amount_All')} USD ${shown(total)}`),
    balances: [
      {label: withNote(t('page.Common_Cash'), Currency), value: shown(cash)},
      {label: withNote(t('page.Common_Chips'), Currency), value: shown(chips)},
    ],
    // By the amounts themselves, so that the page does not jump when they are hidden.
    isStacked: Math.max(cash.length, chips.length) > LONGEST_IN_COLUMN,
  };
}

export const reportTitle = (closingDate: string | undefined) => withNote(t('page.Common_Operate'), closingDate);

/** Once there is a report, a figure that it leaves out is zero. */
export const figuresIn = (report: Sparse<UserReport> | null): Sparse<UserReport> =>
  report ? {NewPlayerCount: 0, ActivePlayerCount: 0, FightAmount: 0, ...presentFields(report)} : {};

export const reportFigures = ({NewPlayerCount, ActivePlayerCount, FightAmount}: Sparse<UserReport>): Figure[] => [
  {label: t('page.Common_Player_Invite'), value: formatNumberForUser(NewPlayerCount, true, true)},
  {label: t('page.Common_Player_Active'), value: formatNumberForUser(ActivePlayerCount, true, true)},
  {label: t('page.Common_Turnover'), value: NumberUtil.formatNumber1(NumberUtil.moneyFormat1(FightAmount))},
];

const REPORT_PAGES: Partial<Record<number, 'AgentReportUrl' | 'CashMemberReportUrl'>> = {
  [UserType.CASH_AGENT]: 'AgentReportUrl',
  [UserType.CASH_MEMBER]: 'CashMemberReportUrl',
};

export const reportAddress = (userType: number, config: Partial<ServerConfig>) =>
  config[REPORT_PAGES[userType] ?? 'CashPlayReportUrl'] ?? '';
