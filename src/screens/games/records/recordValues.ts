import {exact, type Amount} from '@/components/money/amount';
import {NumberUtil} from '@/components/money/numberUtil';
import type {Sparse} from '@/core/store/userRecord';
import {t} from '@/i18n';

export type GameRecord = {Id: number} & Sparse<{
  ActionDate: string;
  /** The game, or the kind of a record that is no bet. */
  GameName: string;
  GameId: string;
  PlatformName: string;
  Currency: string;
  TotalBet: number;
  ActualBet: number;
  TotalWin: number;
  ActualWin: number;
  ActualCommission: number;
  OrderStatus: number;
  CreatedBy: string;
  RefId: string;
}>;

/** How a record shows, in its row and on its own screen alike. */
export type RecordValues = {
  /** Its picture in the games pack. */
  source: string;
  isWin: boolean;
  /** Follows the game's name. */
  correct: string;
  /** Which balance a move or an adjustment has changed. */
  balanceType?: string;
  isGameIn: boolean;
  isInvilid: boolean;
  isSingleWallet: boolean;
  /** Amounts are cut as the main currency is sent, not rounded. */
  isPointMore: boolean;
};

const ORDER_STATUS = {unsettled: 0, corrected: 2, invalidated: 3};
const CASH_ADJUSTMENT = -3;
const PICTURES = {moveIn: 'jilu_ru', moveOut: 'jilu_chu', adjustment: 'jilu_tiao', bet: 'jilu_shu'};

export function kindOf({GameName}: GameRecord): keyof typeof PICTURES {
  if (GameName === '[CHIPS IN]' || GameName === '[CASH IN]') return 'moveIn';
  if (GameName === '[CHIPS OUT]' || GameName === '[CASH OUT]') return 'moveOut';
  return GameName?.toLowerCase() === 'adjustment' ? 'adjustment' : 'bet';
}

function balanceOf(record: GameRecord, isCredit: boolean) {
  const isCash =
    kindOf(record) === 'adjustment' ? Number(record.GameId) === CASH_ADJUSTMENT : record.GameName?.includes('CASH');
  if (!isCash) return t('page.Common_Chips');
  return t(isCredit ? 'page.C_CreditScore' : 'page.Common_Cash');
}

function suffixOf(record: GameRecord, platformCode: string) {
  if (record.OrderStatus === ORDER_STATUS.unsettled) return '(B)';
  if (record.OrderStatus !== ORDER_STATUS.corrected || kindOf(record) !== 'bet') return '';
  return platformCode === 'EKO' ? `(${t('page.Game_Adjustment')})` : '(D)';
}

export function recordValues(record: GameRecord, platformCode: string, isCredit: boolean): RecordValues {
  const kind = kindOf(record);
  const isInvilid = record.OrderStatus === ORDER_STATUS.invalidated;
  const isWin = kind === 'bet' && !isInvilid && exact(record.TotalWin).gt(exact(record.TotalBet));
  const picture = isWin ? 'jilu_ying' : PICTURES[kind];
  return {
    source: isInvilid ? 'jilu_fei' : picture,
    isWin,
    correct: suffixOf(record, platformCode),
    balanceType: kind === 'bet' ? undefined : balanceOf(record, isCredit),
    isGameIn: kind === 'moveIn',
    isInvilid,
    isSingleWallet: (kind === 'moveIn' || kind === 'moveOut') && record.CreatedBy === 'SingleWallet',
    isPointMore: platformCode === 'ACE',
  };
}

/** The amounts of a record as texts: abbreviated in its row, written out in its detail. */
export function amountTexts(
  record: GameRecord,
  {isPointMore, isGameIn, isInvilid}: RecordValues,
  place: 'row' | 'detail',
) {
  const {TotalBet, ActualBet, TotalWin, ActualWin, ActualCommission, Currency} = record;
  const kind = kindOf(record);
  const written = (amount: Amount | null | undefined) =>
    NumberUtil.formatNumForGameRecord(amount ?? 0, Currency, place === 'row', isPointMore);
  const taken = {moveIn: TotalWin, adjustment: TotalBet, moveOut: 0, bet: 0}[kind] ?? 0;
  const win = taken > 0 ? `-${written(taken)}` : written(TotalWin);
  const bet = kind === 'bet' || place === 'detail' ? written(TotalBet) : '0';
  const commission = (ActualCommission ?? 0) > 0 ? `[${written(ActualCommission)}]` : '';
  return {
    bet,
    win,
    /** The one amount of a row, and of a detail that is no valid bet. */
    main: isInvilid ? bet : win,
    isLoss: win.includes('-') && !isGameIn,
    betNote: TotalBet === ActualBet ? '' : `(${written(ActualBet)})`,
    winNote: [TotalWin === ActualWin ? '' : `(${written(ActualWin)})`, commission].filter(Boolean).join(' '),
  };
}
