/*
 * Creates player accounts and tells who or what stands behind a referral name or a scanned code.
 * `registerPlayer` makes its checks before it builds the account, adds it to the world and hands
 * it to `admitDevice` for the first session. A user's QR token is made from the user code by
 * `qrToken`, and is resolved by comparing it with the token of each account in turn. The rules for
 * refused words serve nicknames too.
 */
import {open, refuse, signedIn, type Area} from '../area';
import {groupOfToken} from '../chat/groups';
import {account as newAccount, type Account, type World} from '../world';
import {checkCode, spendCode, typedContact} from './codes';
import {KIOSK_CODE} from '../money/kiosks';
import {admitDevice, type DeviceBody} from './signIn';

const CASH_PLAYER = 11;
/** Cash agents, members and players. */
const REFERRING_USER_TYPES = [1, 10, CASH_PLAYER];
const REFUSED_WORDS = ['admin', 'official', 'service', 'system'];
const QrType = {user: 1, group: 5, kiosk: 1000};
const FIRST_NEW_CODE = 80_001;
const CURRENCY_BY_AREA_CODE: Record<string, string> = {66: 'THB', 62: 'IDR', 84: 'VND'};
/**
 * Six to fifteen letters and digits, a letter first and at least one digit: `abc123` passes,
 * `abcdef` and `1abcde` do not.
 */
const UID_FORM = /^(?=.*\d)[a-z][a-z\d]{5,14}$/i;
/**
 * Six to fifteen characters without white space, among them at least one digit and one letter of
 * either case.
 */
const PASSWORD_FORM = /^(?=.*\d)(?=.*[a-z])\S{6,15}$/i;

type Contact = {CheckMode?: number; PhoneNo?: string; Email?: string};

type RegisterBody = DeviceBody &
  Contact & {
    RegId?: string;
    Password?: string;
    ConfirPassword?: string;
    Code?: string;
    Recommender?: string;
    SendId?: string;
  };

export const listed = ({Code, UID, AvatarId, AvatarImg}: Account) => ({UserId: Code, UID, AvatarId, AvatarImg});

/** Who an account is, as told to somebody who is not signed in to it. */
export const accountCard = (account: Account) => ({...listed(account), FullName: account.NickName});

const qrToken = ({Code}: Pick<Account, 'Code'>) => Buffer.from(`user:${Code}`).toString('base64url');

/** The text of a user's own QR code. */
export const promoteUrl = (origin: string, account: Pick<Account, 'Code'>) =>
  `${origin}/Register/Index?${qrToken(account)}`;

/**
 * An unknown name ends in E107, and a known account whose type may not refer others in E147.
 */
function findReferrer(world: World, name = '') {
  const referrer = world.findAccount(String(name)) ?? refuse('E107');
  return REFERRING_USER_TYPES.includes(referrer.UserType) ? referrer : refuse('E147');
}

/**
 * Matches inside a name and ignores case, so `MyAdmin1` gives `admin`. The word found goes out
 * with the refusal.
 */
export const refusedWordIn = (name: string) => REFUSED_WORDS.find((each) => name.toLowerCase().includes(each));

/**
 * One above the highest code in use, but at least 80001: if the highest is 80004, the next is
 * 80005. Codes must be numeric, as a single one that is not would turn the maximum into NaN.
 */
export const nextUserCode = (world: World) =>
  String(Math.max(FIRST_NEW_CODE, ...world.accounts.map((each) => Number(each.Code) + 1)));

export function checkUid(world: World, uid: string) {
  if (!UID_FORM.test(uid)) refuse('E100');
  const word = refusedWordIn(uid);
  if (word) refuse('E264', word);
  if (world.findAccount(uid)) refuse('E148');
}

/**
 * An `@` marks an email; anything else is read as area code, hyphen, number. `66-12345` gives area
 * code 66, mobile 12345 and THB, and an area code outside the table gives MYR. An email sets no
 * currency, which leaves the referrer's in place.
 */
function contactFields(contact: string): Partial<Account> {
  if (contact.includes('@')) return {Mobile: '', Email: contact};
  const [AreaCode = '', Mobile] = contact.split('-');
  return {AreaCode, Mobile, Email: '', Currency: CURRENCY_BY_AREA_CODE[AreaCode] ?? 'MYR'};
}

function registerPlayer(world: World, body: RegisterBody) {
  const {RegId = '', Password = '', SendId, Code: code} = body;
  const {Currency, Code: ReferrerCode} = findReferrer(world, body.Recommender);
  checkUid(world, RegId);
  if (!PASSWORD_FORM.test(Password) || Password !== body.ConfirPassword) refuse('E100');
  const contact = typedContact(body.CheckMode, body);
  // Last of the checks, so a refused UID or password does not cost the user their code.
  spendCode(world, {purpose: 'register', contact, SendId, code});

  // The contact's fields are spread last, so the currency of a phone's area code replaces the
  // referrer's.
  const fields = {Password, Pin: '', Currency, ReferrerCode, ...contactFields(contact)};
  const account = newAccount(nextUserCode(world), RegId.toUpperCase(), RegId, CASH_PLAYER, fields);
  // `nextUserCode` reads this list, so the account must be on it before another one is registered.
  world.accounts.push(account);
  world.tell(`${account.UID} has registered`);
  return admitDevice(world, account, body);
}

export const registerArea: Area = {
  api: {
    APIUrl: {
      '/Register/VerifyRecommender': open<{Recommender?: string}>(({world, body}) =>
        accountCard(findReferrer(world, body.Recommender)),
      ),
      '/PlayerInfo/QrCodeDecryption': open<{Decryption?: string}>(({world, body}) => {
        // Tried in order: the kiosk's code, a group's token, then a user's. What matches none of
        // them ends in E106.
        if (body.Decryption === KIOSK_CODE) return {QrType: QrType.kiosk};
        const group = groupOfToken(world, body.Decryption ?? '');
        if (group) return {QrType: QrType.group, GroupId: group.GroupId};
        const owner = world.accounts.find((each) => qrToken(each) === body.Decryption) ?? refuse('E106');
        return {QrType: QrType.user, ...listed(owner), NickName: owner.NickName};
      }),
      '/Register/VerifyUID': open<{RegId?: string}>(({world, body}) => checkUid(world, body.RegId ?? '')),
      '/Register/RegisterCheckVaildCode': open<Contact & {PIN?: string}>(({world, body}) => {
        checkCode(world, {purpose: 'untagged', contact: typedContact(body.CheckMode, body), code: body.PIN});
      }),
      '/Register/RegisterPlayer': open<RegisterBody>(({world, body}) => registerPlayer(world, body)),
      '/Login/LoginStatistics': signedIn(() => undefined),
    },
  },
};
