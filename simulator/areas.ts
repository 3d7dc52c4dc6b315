/*
 * Gathers the areas into the one list that says what the simulator answers. An area does not
 * register itself: importing it here has no effect until it also stands in the list. The list
 * holds handlers only; what they remember is kept for each world by the modules themselves,
 * through `areaState`, so the same objects can serve several worlds.
 */
import {agreementsArea} from './account/agreements';
import {bankCardsArea} from './money/bankCards';
import {bindingArea} from './account/binding';
import {chatPacketsArea} from './redPackets/chatPackets';
import {codesArea} from './account/codes';
import {creditArea} from './account/credit';
import {customerServiceArea} from './api/customerService';
import {friendsArea} from './account/friends';
import {messagesArea} from './api/messages';
import {orderTokenArea} from './orders/orderToken';
import {paymentArea} from './money/payment';
import {profileArea} from './account/profile';
import {pushArea} from './api/push';
import {recoveryArea} from './account/recovery';
import {redPacketsArea} from './redPackets/redPackets';
import {registerArea} from './account/register';
import {reportArea} from './account/report';
import {rewardsArea} from './money/rewards';
import {sessionArea} from './account/session';
import {signInArea} from './account/signIn';
import {startArea} from './api/start';
import {transactionsArea} from './money/transactions';
import {uploadsArea} from './api/uploads';
import {verificationArea} from './account/verification';
import {exchangeArea} from './money/exchange';
import {kiosksArea} from './money/kiosks';
import {transfersArea} from './money/transfers';
import {walletsArea} from './money/wallets';
import {webPagesArea} from './api/webPages';
import type {Area} from './area';
import {codesToScanArea} from './codesToScan';
import {chatArea} from './chat/chatArea';
import {groupJoiningArea} from './chat/groupJoining';
import {groupSettingsArea} from './chat/groupSettings';
import {ordersArea} from './orders/orders';
import {paymentPageArea} from './orders/paymentPage';
import {topUpsArea} from './orders/topUps';
import {withdrawalsArea} from './orders/withdrawals';
import {gamePageArea} from './games/gamePage';
import {gamesArea} from './games/gamesArea';
import {lobbyArea} from './games/lobbyArea';
import {packsArea} from './packs';

/**
 * The test beside this file compares the `api` paths of this list with those that the app calls,
 * so an area with such paths that is left out shows there. One with only `files`, such as
 * `webPagesArea`, does not. The test compares sets, so it also passes when two areas name the same
 * path; keep each path of a server in one area.
 */
export const AREAS: Area[] = [
  // One line for each area.
  orderTokenArea,
  paymentArea,
  packsArea,
  startArea,
  signInArea,
  customerServiceArea,
  pushArea,
  sessionArea,
  friendsArea,
  creditArea,
  rewardsArea,
  messagesArea,
  redPacketsArea,
  chatPacketsArea,
  webPagesArea,
  lobbyArea,
  gamesArea,
  gamePageArea,
  codesArea,
  recoveryArea,
  bindingArea,
  profileArea,
  verificationArea,
  registerArea,
  agreementsArea,
  chatArea,
  groupJoiningArea,
  groupSettingsArea,
  uploadsArea,
  ordersArea,
  topUpsArea,
  paymentPageArea,
  withdrawalsArea,
  transactionsArea,
  walletsArea,
  transfersArea,
  kiosksArea,
  exchangeArea,
  bankCardsArea,
  reportArea,
  codesToScanArea,
];
