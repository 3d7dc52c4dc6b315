/*
 * Serves a signed-in user's changes to their own account: PIN, nickname, signature, avatar,
 * privacy switches and language, and gives out the link behind their QR code. The handlers that
 * change settings check the body first, leave through `refuse` with an error code if it fails, and
 * then write to the account object that the call carries. One-time codes go to the helpers from
 * `codes`, with the contact that `boundContact` gives for the request's `CheckMode`. The time of
 * the last renaming is kept per world, apart from the account.
 */
import {LANGUAGE_CODES, toWireLanguage} from '../../src/i18n/languageCodes';
import {refuse, signedIn, type Area, type SignedInCall} from '../area';
import {areaState, type Account, type World} from '../world';
import {boundContact, checkCode, spendCode} from './codes';
import {storePin} from '../money/payment';
import {promoteUrl, refusedWordIn} from './register';
import {keepUpload} from '../api/uploads';

type CodeCheck = {CheckMode?: number; SendId?: string; PIN?: string};
type PinChange = Omit<CodeCheck, 'PIN'> & {
  ChangeType?: number;
  NewPassword?: string;
  OldPassWord?: string;
  SmsCode?: string;
};

const LANGUAGES = LANGUAGE_CODES.map(toWireLanguage);
const LAST_AVATAR = 41;
const NICKNAME_REST_MS = 60_000;
const BY_CODE = 2;
const PRIVACY_SWITCHES: Partial<Record<number, 'IsShowPhone' | 'IsShowPlayerCode'>> = {
  1: 'IsShowPhone',
  2: 'IsShowPlayerCode',
};

/** By user code, when the nickname was last changed. */
const renamingsOf = areaState(() => new Map<string, number>());

/** What the account record says beyond the sign-in's answer. */
export function profileOf(world: World, account: Account) {
  // Defaults replace undefined alone, so a switch that was turned off stays false.
  const {SignatureInfo = '', IsShowPhone = true, IsShowPlayerCode = true} = account;
  const referrer = world.accounts.find(({Code}) => Code === account.ReferrerCode);
  const referral = {RecommenberUID: referrer?.UID, RecommenNickName: referrer?.NickName};
  return {SignatureInfo, IsShowPhone, IsShowPlayerCode, ...referral};
}

/**
 * The form of the new PIN is tested before the proof, so a malformed one does not use up the code.
 * The proof is then either a `pinReset` code or the old PIN. An account whose `Pin` is still empty
 * has no old one to give, and sets its first directly.
 */
function changePin({world, account, body}: SignedInCall<PinChange>) {
  const {NewPassword = '', CheckMode, SendId, SmsCode: code} = body;
  if (!/^\d{6}$/.test(NewPassword)) refuse('E100');
  if (body.ChangeType === BY_CODE)
    spendCode(world, {purpose: 'pinReset', contact: boundContact(CheckMode, account), SendId, code});
  else if (account.Pin && body.OldPassWord !== account.Pin) refuse('E175');
  storePin(world, account, NewPassword);
}

function changeInfo({world, account, body}: SignedInCall<{PlayerName?: string; SignatureInfo?: string}>) {
  // A body without `SignatureInfo` keeps the present signature, while an empty string clears it.
  const {PlayerName = '', SignatureInfo = account.SignatureInfo} = body;
  if (!PlayerName) refuse('E100');
  // Sending the present name back skips the word check and the waiting time, so the signature can
  // change by itself.
  if (PlayerName !== account.NickName) {
    const word = refusedWordIn(PlayerName);
    if (word) refuse('E270', word);
    // A user with no entry counts from 0, so a first renaming passes. After that, a try 59,999 ms
    // later is refused and one at 60,000 ms goes through.
    if (Date.now() - (renamingsOf(world).get(account.Code) ?? 0) < NICKNAME_REST_MS) refuse('E186');
    renamingsOf(world).set(account.Code, Date.now());
  }
  // Written after the checks, so a refused name leaves the signature as it was too.
  Object.assign(account, {NickName: PlayerName, SignatureInfo});
}

/** The user's profile, settings and PIN. */
export const profileArea: Area = {
  api: {
    APIUrl: {
      // The code stays good for the step that it guards.
      '/PlayerInfo/CheckVailCode': signedIn<CodeCheck>(({world, account, body}) => {
        checkCode(world, {
          purpose: ['largeAmount', 'pinReset', 'accountStep', 'phoneChange', 'emailChange'],
          contact: boundContact(body.CheckMode, account),
          SendId: body.SendId,
          code: body.PIN,
        });
      }),
      '/PlayerInfo/ChangeServicePassWord': signedIn(changePin),
      '/PlayerInfo/ChangePlayerInfo': signedIn(changeInfo),
      '/PlayerInfo/ChangeAvatarId': signedIn<{AvatarId: number}>(({account, body: {AvatarId}}) => {
        // Written as a negated range so that a missing `AvatarId` is refused as well, since
        // comparisons with undefined are false. 1 and 41 pass, 0 and 42 do not.
        if (!(AvatarId >= 1 && AvatarId <= LAST_AVATAR)) refuse('E100');
        Object.assign(account, {AvatarId, AvatarImg: ''});
      }),
      '/PlayerInfo/ChangePrivacySetting': signedIn<{OperationType: number; SwitchValue: boolean}>(({account, body}) => {
        // The key is worked out before the assignment: 2 sets `IsShowPlayerCode`, while 3 is not
        // in the table and ends in E100 with nothing written.
        account[PRIVACY_SWITCHES[body.OperationType] ?? refuse('E100')] = body.SwitchValue;
      }),
      '/PlayerInfo/ChangeLanguage': signedIn<{Language: string}>(({body}) => {
        if (!LANGUAGES.includes(body.Language)) refuse('E100');
      }),
      '/PlayerInfo/GenerateQrCode': signedIn(({origin, account}) => ({Url: promoteUrl(origin, account)})),
      '/QrUrl/GetMyUrl': signedIn(({origin, account}) => {
        const PromoteUrl = promoteUrl(origin, account);
        return {PromoteUrl, ShortLink: PromoteUrl};
      }),
    },
    TransactionApi: {
      '/Upload/UploadUserAvatar': signedIn((call) => (call.account.AvatarImg = keepUpload(call).path)),
    },
  },
};
