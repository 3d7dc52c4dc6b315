import {agreementsArea} from './api/agreements';
import {bankCardsArea} from './api/bankCards';
import {bindingArea} from './api/binding';
import {chatPacketsArea} from './api/chatPackets';
import {codesArea} from './api/codes';
import {creditArea} from './api/credit';
import {customerServiceArea} from './api/customerService';
import {friendsArea} from './api/friends';
import {messagesArea} from './api/messages';
import {orderTokenArea} from './api/orderToken';
import {paymentArea} from './api/payment';
import {profileArea} from './api/profile';
import {pushArea} from './api/push';
import {recoveryArea} from './api/recovery';
import {redPacketsArea} from './api/redPackets';
import {registerArea} from './api/register';
import {reportArea} from './api/report';
import {rewardsArea} from './api/rewards';
import {sessionArea} from './api/session';
import {signInArea} from './api/signIn';
import {startArea} from './api/start';
import {transactionsArea} from './api/transactions';
import {uploadsArea} from './api/uploads';
import {verificationArea} from './api/verification';
import {exchangeArea} from './api/exchange';
import {kiosksArea} from './api/kiosks';
import {transfersArea} from './api/transfers';
import {walletsArea} from './api/wallets';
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
