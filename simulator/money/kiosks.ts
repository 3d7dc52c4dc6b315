/*
 * Looks up the one kiosk by its scanned code and pays cash to it from the user's main wallet. The
 * payment runs the look-up again, so a wrong code is refused there too, and books one outgoing
 * transaction after the last check.
 */
import {TransactionType} from '../../src/components/transactions/transactionTypes';
import {refuse, signedIn, type Area, type SignedInCall} from '../area';
import {platformDate} from '../clock';
import {checkNotInGame} from '../games/Player';
import {BalanceType} from './history';
import {historyOf} from './past';
import {checkBalance, checkPin, checkSignature, readAmount} from './payment';

/** What the code at the one kiosk holds. */
export const KIOSK_CODE = 'KIOSK-8801';

const KIOSK = {Name: 'Bukit Bintang', PlatformUserId: 'QZ8801042'};

function kioskAccount({world, account, body}: SignedInCall<{QrDesc: string}>) {
  if (body.QrDesc !== KIOSK_CODE) refuse('E106');
  return {...KIOSK, Currency: account.Currency, AccountBalance: historyOf(world, account).balance(BalanceType.cash)};
}

type CashIn = {QrDesc: string; CashIn: string; ChipsIn: string; ServicePassWord: string; FlowNumber: string};

function cashIn(call: SignedInCall<CashIn>) {
  const {world, account, body} = call;
  // A valid signature uses up its flow number at once, so a request that fails a later check needs
  // a new number and a new signature.
  checkSignature(call, body.ServicePassWord, body.CashIn, body.ChipsIn);
  checkPin(call, body.ServicePassWord);
  const amount = readAmount(body.CashIn, kioskAccount(call).Currency);
  checkNotInGame(call);
  // Has to precede the booking, which would take the wallet below zero without complaint.
  checkBalance(call, amount);
  const fields = {Reference: 'QZ', ReceiverNickName: KIOSK.Name};
  const paid = historyOf(world, account).book(TransactionType.ExternalPlatformTransfer, -amount, {fields});
  return {FlowNumber: paid.TransactionFlowNumber, Date: platformDate()};
}

/** Cash that goes to a player's account at a kiosk. */
export const kiosksArea: Area = {
  api: {
    APIUrl: {
      '/PlatformTransaction/GetPlatformUserInfo': signedIn(kioskAccount),
      '/PlatformTransaction/PlatformTransfer': signedIn(cashIn),
    },
  },
};
