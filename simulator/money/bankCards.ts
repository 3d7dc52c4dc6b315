/*
 * Keeps the bank list and the users' saved cards. Cards live in a store for each world, by user
 * code, and `ownCards` fills a user's entry on first use. `bind` and `remove` change that same
 * array, after their checks and the one-time code, while the card list reads a filtered copy.
 */
import {refuse, signedIn, type Area, type SignedInCall} from '../area';
import {ACCOUNTS, areaState, isReadyMade, type Account, type World} from '../world';
import {boundContact, spendCode} from '../account/codes';

type Bank = {Id: number; BankCode: string; BankName: string; Currency: string; Status: boolean};
/**
 * `Id` is the card's own number here, not the bank's.
 */
type Card = Omit<Bank, 'Status'> & {BankAccountName: string; BankCard: string};

/**
 * The inner keys become the bank codes, and the order decides the ids.
 */
const NAMES_BY_CURRENCY: Record<string, Record<string, string>> = {
  MYR: {
    MAY_MYR: 'Maybank',
    CIMB_MYR: 'CIMB Bank',
    PBE_MYR: 'Public Bank',
    RHB_MYR: 'RHB Bank',
    HLE_MYR: 'Hong Leong Bank',
    BSN_MYR: 'BSN',
    TNGMYR: "Touch 'n Go",
  },
  THB: {KKB_THB: 'Kasikornbank', SCB_THB: 'Siam Commercial Bank', BBL_THB: 'Bangkok Bank', KTB_THB: 'Krungthai Bank'},
  IDR: {OCBC: 'OCBC Indonesia', CIMB: 'CIMB Niaga'},
  VND: {HSBC: 'HSBC Vietnam', UOB: 'UOB Vietnam'},
};
const UNDER_MAINTENANCE = 'BSN_MYR';

/**
 * Numbered across currencies: MYR has 1 to 7, THB 8 to 11, IDR 12 and 13, VND 14 and 15. A bank
 * under maintenance stays in the list with a false status, and `bind` refuses it.
 */
export const BANKS: Bank[] = Object.entries(NAMES_BY_CURRENCY)
  .flatMap(([Currency, names]) => Object.entries(names).map(([BankCode, BankName]) => ({BankCode, BankName, Currency})))
  .map((bank, index) => ({Id: index + 1, ...bank, Status: bank.BankCode !== UNDER_MAINTENANCE}));

/** They meet the offer to add a card when they withdraw. */
const WITHOUT_CARD: string[] = [ACCOUNTS.member.Code, ACCOUNTS.secondPlayer.Code, ACCOUNTS.playerWithoutPin.Code];

/**
 * One counter serves all users of a world, so no two cards share an id and a removed card's id
 * does not return.
 */
const storeOf = areaState(() => ({lastId: 0, byCode: new Map<string, Card[]>()}));

function newCard(world: World, {BankCode, BankName, Currency}: Bank, BankAccountName: string, BankCard: string): Card {
  return {Id: ++storeOf(world).lastId, BankCode, BankName, Currency, BankAccountName, BankCard};
}

/**
 * A ready-made account starts with one card at the first bank of its currency, which is Maybank
 * for MYR. Other accounts, and currencies without a bank, start with none.
 */
function firstCards(world: World, account: Account) {
  const bank = BANKS.find(({Currency}) => Currency === account.Currency);
  const hasCard = bank && isReadyMade(account) && !WITHOUT_CARD.includes(account.Code);
  return hasCard ? [newCard(world, bank, account.NickName, `5140123${account.Code}`)] : [];
}

/**
 * Gives the stored array itself, so a push or splice on it is a lasting change. An emptied array
 * is kept too, so the first card does not come back after its removal.
 */
function ownCards(world: World, account: Account) {
  const {byCode} = storeOf(world);
  const cards = byCode.get(account.Code) ?? firstCards(world, account);
  byCode.set(account.Code, cards);
  return cards;
}

/** The saved cards of a currency, or all. */
export const cardsOf = (world: World, account: Account, currency?: string) =>
  ownCards(world, account).filter(({Currency}) => !currency || Currency === currency);

type Proof = {CheckMode?: number; SendId?: string};
type Binding = Proof & {
  BankAccountName: string;
  BankCard: string;
  BankCode: string;
  BandId: number;
  Currency: string;
  Code?: string;
};

/**
 * The code is passed separately because the two requests carry it under different names, `Code`
 * and `ServicePassWord`.
 */
function spendStepCode({world, account, body}: SignedInCall<Proof>, code: string | undefined) {
  spendCode(world, {purpose: 'accountStep', contact: boundContact(body.CheckMode, account), SendId: body.SendId, code});
}

/** Whether a code is due is asked beforehand, and the configuration may waive it: one that comes must be right. */
function bind(call: SignedInCall<Binding>) {
  const {world, account, body} = call;
  // Id, code and currency must all name the same bank.
  const bank = BANKS.find(
    ({Id, BankCode, Currency}) => Id === body.BandId && BankCode === body.BankCode && Currency === body.Currency,
  );
  if (!bank?.Status || !body.BankAccountName || !/^\d{8,30}$/.test(body.BankCard)) refuse('E100');
  const cards = ownCards(world, account);
  // The same number is refused only at the same bank; at another one it may be saved.
  if (cards.some(({BankCard, BankCode}) => BankCard === body.BankCard && BankCode === bank.BankCode)) refuse('E100');
  // Comes after the other checks, so a binding refused by them does not use up the code.
  if (body.Code !== undefined) spendStepCode(call, body.Code);
  cards.push(newCard(world, bank, body.BankAccountName, body.BankCard));
}

function remove(call: SignedInCall<Proof & {BankAccountId: number; ServicePassWord: string}>) {
  const cards = ownCards(call.world, call.account);
  const position = cards.findIndex(({Id}) => Id === call.body.BankAccountId);
  // Only the caller's own cards are searched, so another user's id is refused like an unknown one,
  // before any code is spent.
  if (position < 0) refuse('E106');
  // Unlike in `bind`, the code is checked even when it was left out.
  spendStepCode(call, call.body.ServicePassWord);
  cards.splice(position, 1);
}

/** The banks, and the accounts that users have with them. */
export const bankCardsArea: Area = {
  api: {
    OrderUrl: {
      '/Bank/GetPlayerBankCard': signedIn<{Currency?: string}>(({world, account, body}) =>
        cardsOf(world, account, body.Currency),
      ),
      '/Bank/GetBankBaseInfoList': signedIn<{Currency: string}>(({body}) => ({
        BankBaseList: BANKS.filter(({Currency}) => Currency === body.Currency),
      })),
    },
    APIUrl: {'/Bank/BindBankCard': signedIn(bind), '/Bank/RemoveBankCard': signedIn(remove)},
  },
};
