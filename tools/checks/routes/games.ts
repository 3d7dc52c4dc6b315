import type {Samples} from './sample';

const game = {PlatformId: 3, PlatformCode: 'IBC', Name: 'IBC'};

export const GAMES_SAMPLES = {
  C_GamePre: game,
  gamePre: {...game, Currency: 'MYR'},
  game: ({origin}) => ({GameUrl: `${origin}/games/play`, game, PlatformCode: game.PlatformCode}),
  gameRecord: {gameId: 1, gameName: 'PG', PlatformCode: 'PG'},
  gameRecordDetail: {
    Id: 1,
    GameName: 'Lucky Reels',
    PlatformName: 'PG',
    PlatformCode: 'PG',
    ActionDate: '2025-03-14 20:15:09',
    Currency: 'MYR',
    TotalBet: 10,
    TotalWin: 30,
    source: 'jilu_ying',
    correct: '',
    isWin: true,
    isGameIn: false,
    isInvilid: false,
    isSingleWallet: false,
    isPointMore: false,
    isCredit: false,
  },
} satisfies Samples;
