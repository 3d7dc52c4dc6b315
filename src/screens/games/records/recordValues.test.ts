import {EventHub} from '@/core/store/eventHub';
import {amountTexts, recordValues, type GameRecord} from './recordValues';

type Setting = {code?: string; isCredit?: boolean; place?: 'row' | 'detail'; main?: string};

function shown(
  fields: Partial<GameRecord>,
  {code = 'PG', isCredit = false, place = 'row', main = 'MYR'}: Setting = {},
) {
  const record = {Id: 1, GameName: 'Reels', Currency: 'MYR', OrderStatus: 1, TotalBet: 0, TotalWin: 0, ...fields};
  const values = recordValues(record, code, isCredit);
  EventHub.readCurrency = () => main;
  return {...values, ...amountTexts(record, values, place)};
}

const ADJUSTMENT = {GameName: 'Adjustment'};

test.each<[Partial<GameRecord>, Setting, Partial<ReturnType<typeof shown>>]>([
  [{TotalBet: 100, TotalWin: 250}, {}, {source: 'jilu_ying', isWin: true, bet: '100.00', main: '250.00'}],
  [{TotalBet: 100, TotalWin: 100}, {}, {source: 'jilu_shu', isWin: false, balanceType: undefined}],
  [{TotalWin: -15_000}, {}, {main: '-15K', isLoss: true}],
  [{GameName: null}, {}, {source: 'jilu_shu'}],
  [{GameName: '[CASH IN]', TotalWin: 500}, {}, {main: '-500.00', isLoss: false, balanceType: 'Cash'}],
  [{GameName: '[CHIPS OUT]', TotalWin: 500, OrderStatus: 2}, {}, {main: '500.00', balanceType: 'Chips', correct: ''}],
  [{GameName: '[CASH OUT]', CreatedBy: 'SingleWallet', OrderStatus: 0}, {}, {isSingleWallet: true, correct: '(B)'}],
  [{...ADJUSTMENT, TotalBet: 30}, {}, {main: '-30.00', isLoss: true, balanceType: 'Chips'}],
  [{...ADJUSTMENT, TotalWin: 4, GameId: '-3'}, {isCredit: true}, {main: '4.00', balanceType: 'Credit Points'}],
  [{OrderStatus: 2}, {}, {correct: '(D)'}],
  [{OrderStatus: 2}, {code: 'EKO'}, {correct: '(Adjustment)'}],
  [{OrderStatus: 3, TotalBet: 1, TotalWin: 9}, {}, {source: 'jilu_fei', isWin: false, main: '1.00'}],
  [{TotalWin: 2.678}, {code: 'ACE'}, {main: '2.67'}],
  [{TotalWin: 2.678}, {code: 'ACE', main: 'VND'}, {main: '2.00'}],
  [{TotalWin: 12_345.67, Currency: 'IDR'}, {place: 'detail'}, {main: '12,345'}],
  [
    {TotalWin: 9, ActualWin: 8, ActualBet: 0, ActualCommission: 1.5},
    {place: 'detail'},
    {winNote: '(8.00) [1.50]', betNote: ''},
  ],
])('%j with %j', (record, setting, expected) => expect(shown(record, setting)).toMatchObject(expected));
