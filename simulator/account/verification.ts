/*
 * Moves an account's real-name record from one status to the next. An application by bank is filed
 * as waiting and decided later by a timer, while one by UID is verified at once, on the strength
 * of another account that is itself verified. Both ways check that the account may apply and end
 * in `file`, which sets the new record. The way by UID takes two calls: the first requests a code
 * for the vouching account, the second spends it.
 */
import {refuse, signedIn, type Area, type SignedInCall} from '../area';
import {platformTime} from '../clock';
import {areaState, type Account, type World} from '../world';
import {boundContact, requestCode, spendCode, type CodeRequest} from './codes';
import {historyOf} from '../money/past';
import {challenge} from './puzzles';
import {realNameOf, RealNameStatus, setRealName, type RealNameRecord} from './realName';
import {indexConfig} from '../api/serverConfig';
import {notify} from './session';
import {keepUpload} from '../api/uploads';

type ByBank = Pick<RealNameRecord, 'RealName' | 'Information' | 'BankCode' | 'BankAccountNo' | 'BankName' | 'Currency'>;
type ByUid = {
  UID?: string;
  UserId?: string;
  RealName?: string;
  BankAccountNo?: string;
  SendId?: string;
  CheckMode?: number;
  Code?: string;
};

const {neverApplied, verified, waiting, failed, exception, cancelled} = RealNameStatus;
const RESULT_MESSAGE = 10;
const BY_SMS = 1;
const BY_EMAIL = 2;

/** The endings of an account number by which a user can try the other outcomes. */
export const TRIAL_ENDINGS = {failed: '0000', exception: '8888'};

/** How long the back office takes. A test raises it, and calls `reviewRealName` itself. */
export const reviewTimeOf = areaState(() => ({ms: 20_000}));

/** Decides an application that still waits. */
export function reviewRealName(world: World, account: Account) {
  // Only a waiting record is decided, so a second call, or a call for an `exception`, changes
  // nothing. An account number such as 123450000 fails, and one such as 123451234 is verified.
  const record = realNameOf(account);
  if (record.UserIsRealNameStatus !== waiting) return;
  const fails = record.BankAccountNo?.endsWith(TRIAL_ENDINGS.failed);
  const Status = fails ? failed : verified;
  const Reason = fails ? 'The bank knows this account under another name.' : undefined;
  setRealName(account, {...record, UserIsRealNameStatus: Status, Reason});
  historyOf(world, account).addMessage(RESULT_MESSAGE, {Status, RealName: record.RealName});
  notify(world, account, String(RESULT_MESSAGE));
}

/**
 * Lets a failed or cancelled application be followed by a new one, but refuses while the record is
 * waiting, verified or in exception.
 */
function checkMayApply(account: Account) {
  if (![neverApplied, failed, cancelled].includes(realNameOf(account).UserIsRealNameStatus)) refuse('E169');
}

function file(account: Account, Status: number, fields: Omit<RealNameRecord, 'UserIsRealNameStatus'>) {
  const ApplyDate = platformTime();
  setRealName(account, {...fields, UserIsRealNameStatus: Status, ApplyDate});
  return {Status, ApplyDate};
}

function applyByBank(call: SignedInCall<ByBank>) {
  const {world, origin, account, body} = call;
  const {RealName, Information, BankCode, BankAccountNo = '', BankName, Currency} = body;
  checkMayApply(account);
  // A missing account number counts as empty text and fails the pattern. This comes before
  // `keepUpload`, so a refused application keeps no upload.
  if (!RealName || !BankCode || !/^\d{8,30}$/.test(BankAccountNo)) refuse('E100');
  const Voucher = indexConfig(origin).IsRealNameAuthImg ? keepUpload(call).path : undefined;
  const Status = BankAccountNo.endsWith(TRIAL_ENDINGS.exception) ? exception : waiting;
  const answer = file(account, Status, {RealName, Information, BankCode, BankAccountNo, BankName, Currency, Voucher});
  // The timer compares this record by identity. If the user cancels and applies again before it
  // fires, the record is another one, and the old timer must not decide it early. `unref` lets the
  // process end while a review is pending.
  const filed = realNameOf(account);
  setTimeout(() => realNameOf(account) === filed && reviewRealName(world, account), reviewTimeOf(world).ms).unref();
  return answer;
}

/** The verified account that is to vouch for another. */
function voucherOf(world: World, uid = '') {
  // The UID is raised to upper case first, so `ab12` finds the account `AB12`.
  const owner = world.accounts.find(({UID}) => UID === uid.toUpperCase()) ?? refuse('E107');
  return realNameOf(owner).UserIsRealNameStatus === verified ? owner : refuse('E271');
}

function applyByUid({world, account, body}: SignedInCall<ByUid>) {
  checkMayApply(account);
  const owner = voucherOf(world, body.UID);
  const contact = boundContact(body.CheckMode, owner);
  // The purpose and the contact have to match those with which `sendToVoucher` requested the code.
  spendCode(world, {purpose: 'realName', contact, SendId: body.SendId, code: body.Code});
  const {RealName, BankAccountNo} = realNameOf(owner);
  const isSamePerson = RealName.toUpperCase() === body.RealName?.toUpperCase() && BankAccountNo === body.BankAccountNo;
  // `UserId` must be the code that `sendToVoucher` gave back. Names are compared without regard to
  // case, account numbers exactly.
  if (body.UserId !== owner.Code || !isSamePerson) refuse('E100');
  return file(account, verified, {RealName, BankAccountNo, UID: owner.UID});
}

const sendToVoucher = (mode: number) =>
  signedIn<CodeRequest & {UID?: string}>(({world, body}) => {
    const owner = voucherOf(world, body.UID);
    if (!(mode === BY_SMS ? owner.Mobile : owner.Email)) refuse('E100');
    requestCode(world, 'realName', boundContact(mode, owner), body);
    return {UserId: owner.Code};
  });

const anotherPuzzle = (mode: number) =>
  signedIn<{UID?: string}>(({world, body}) => challenge(world, boundContact(mode, voucherOf(world, body.UID))));

/** The verification of a user's real name. */
export const verificationArea: Area = {
  api: {
    APIUrl: {
      '/RealName/GetUserRealNameInfo': signedIn(({account}) => realNameOf(account)),
      '/RealName/SaveUserRealNameInfo': signedIn(applyByUid),
      '/RealName/CancelUserRealNameInfo': signedIn(({account}) => {
        if (realNameOf(account).UserIsRealNameStatus !== waiting) refuse('E106');
        // The new record drops the bank details, and its status lets the user apply again.
        setRealName(account, {UserIsRealNameStatus: cancelled, RealName: ''});
      }),
    },
    ImgUrl: {'/Upload/SaveUserRealNameInfo': signedIn(applyByBank)},
    OtpApi: {
      '/OTP/RealNameAuthSendSms': sendToVoucher(BY_SMS),
      '/OTP/RealNameAuthSendEmail': sendToVoucher(BY_EMAIL),
      '/RefreshGraphics/RealNameAuthRefreshSmsVerifCode': anotherPuzzle(BY_SMS),
      '/RefreshGraphics/RealNameAuthRefreshEmailVerifCode': anotherPuzzle(BY_EMAIL),
    },
  },
};
