// One-time codes. A contact is a text here: "60-123456789" or an e-mail address in lower case.
import {randomInt} from 'node:crypto';
import type {ApiPath} from '../../src/core/network/apiPaths';
import {open, refuse, signedIn, type ApiCall, type Area, type Handler} from '../area';
import {areaState, type Account, type World} from '../world';
import {challenge, passPuzzle, type Solution} from './puzzles';

/** Who may ask: anybody, a signed-in user, or that user for a contact of the account. */
type Asker = 'anybody' | 'user' | 'owner';

const PURPOSES = {
  register: ['anybody', '/OTP/RegisterSendSms', '/OTP/RegisterSendEmail'],
  forgetPassword: ['anybody', '/OTP/ForgetPwSendSms', '/OTP/ForgetPwSendEmail'],
  forgetUid: ['anybody', '/OTP/ForgetUIDSendSms', '/OTP/ForgetUIDSendEmail'],
  bindContact: ['user', '/OTP/LoginModifySendSms', '/OTP/LoginModifySendEmail'],
  newContact: ['user', '/OTP/ModifySendSms', '/OTP/ModifySendEmail'],
  bindDevice: ['owner', '/OTP/LoginAUTSendSms', '/OTP/LoginAUTSendEmail'],
  largeAmount: ['owner', '/OTP/LargeVerifySendSms', '/OTP/LargeVerifySendEmail'],
  pinReset: ['owner', '/OTP/ResetPaytPwSendSms', '/OTP/ResetPaytPwSendEmail'],
  accountStep: ['owner', '/OTP/AddBANSendSms', '/OTP/AddBANSendEmail'],
  phoneChange: ['owner', '/OTP/ResetMPSendSms', '/OTP/ResetMPSendEmail'],
  emailChange: ['owner', '/OTP/ResetEmailSendSms', '/OTP/ResetEmailSendMail'],
} satisfies Record<string, [Asker, sms: ApiPath, email: ApiPath]>;

/** A code is good only for what it was asked for. "untagged" are those of the main server's older paths. */
export type CodePurpose = keyof typeof PURPOSES | 'realName' | 'untagged';

type SentCode = {
  purpose: CodePurpose;
  contact: string;
  SendId?: string;
  code: string;
  sentAt: number;
  /** A test sets it to now to have the code run out. */
  expiresAt: number;
  /** 0 once the code is used, replaced or guessed at too often. */
  triesLeft: number;
};

export type CodeRequest = Solution & {AreaCode?: string; PhoneNo?: string; Email?: string; SendId?: string};

/** What a request offers as proof. */
export type CodeProof = {purpose: CodePurpose | CodePurpose[]; contact: string; SendId?: string; code?: string};

const LIFE_MS = 10 * 60_000;
const TRIES = 5;
/** Within a code's life. */
const MOST_CODES_FOR_A_CONTACT = 5;

/** Every code that was sent, the newest last. */
export const sentCodesOf = areaState<SentCode[]>(() => []);

const isEmail = (contact: string) => contact.includes('@');

export const phoneContact = (areaCode = '', number = '') => `${areaCode}-${number.replace(/^0/, '')}`;

export const emailContact = (address = '') => address.toLowerCase();

/** Of a request that has `CheckMode` 1 with a `PhoneNo` such as "60-123456789", or 2 with an `Email`. */
export function typedContact(mode: number | undefined, {PhoneNo = '', Email}: {PhoneNo?: string; Email?: string}) {
  const [areaCode, number] = PhoneNo.split('-');
  return mode === 1 ? phoneContact(areaCode, number) : emailContact(Email);
}

/** The account's phone for `CheckMode` 1, else its e-mail address. */
export const boundContact = (mode: number | undefined, {AreaCode, Mobile, Email}: Account) =>
  mode === 1 ? phoneContact(AreaCode, Mobile) : emailContact(Email);

export const accountsWith = (world: World, contact: string) =>
  world.accounts.filter((account) => boundContact(isEmail(contact) ? 2 : 1, account) === contact);

function contactOf({AreaCode, PhoneNo, Email}: CodeRequest, bySms: boolean) {
  const isWhole = bySms ? AreaCode && PhoneNo : isEmail(Email ?? '');
  if (!isWhole) refuse('E100');
  return bySms ? phoneContact(AreaCode, PhoneNo) : emailContact(Email);
}

export function sendCode(world: World, purpose: CodePurpose, contact: string, SendId?: string): SentCode {
  const sent = sentCodesOf(world);
  for (const earlier of sent) {
    if (earlier.contact === contact && earlier.purpose === purpose) earlier.triesLeft = 0;
  }
  const code = String(randomInt(1_000_000)).padStart(6, '0');
  const sentAt = Date.now();
  const message = {purpose, contact, SendId, code, sentAt, expiresAt: sentAt + LIFE_MS, triesLeft: TRIES};
  sent.push(message);
  const receiver = isEmail(contact) ? `E-mail to ${contact}` : `SMS to +${contact}`;
  world.tell(`${receiver}: your code is ${SendId ? `${SendId} - ` : ''}${code}`);
  return message;
}

/** Refuses unless the code is right and still good. It stays good, for a later step that sends it again. */
export function checkCode(world: World, {purpose, contact, SendId, code}: CodeProof): SentCode {
  const sent = sentCodesOf(world).findLast(
    (each) => [purpose].flat().includes(each.purpose) && each.contact === contact && each.SendId === SendId,
  );
  if (!sent?.triesLeft) refuse(isEmail(contact) ? 'E280' : 'E279');
  if (Date.now() >= sent.expiresAt) refuse('E208');
  if (code !== sent.code) refuse(isEmail(contact) ? 'E202' : 'E178', --sent.triesLeft);
  return sent;
}

/** As `checkCode`, for the last step: the code is good no more. */
export function spendCode(world: World, proof: CodeProof): void {
  checkCode(world, proof).triesLeft = 0;
}

/** Sends a code, unless the contact has had too many or the puzzle comes first. */
export function requestCode(world: World, purpose: CodePurpose, contact: string, body: CodeRequest) {
  const recent = sentCodesOf(world).filter((sent) => sent.contact === contact && Date.now() - sent.sentAt < LIFE_MS);
  if (recent.length >= MOST_CODES_FOR_A_CONTACT) refuse('E282');
  if (purpose !== 'untagged') {
    if (!/^[A-Za-z]{4}$/.test(body.SendId ?? '')) refuse('E100');
    const isRepeated = recent.some((sent) => sent.purpose === purpose);
    passPuzzle(world, contact, body, isRepeated);
  }
  sendCode(world, purpose, contact, body.SendId);
}

function answerRequest(purpose: CodePurpose, asker: Asker, bySms: boolean): Handler {
  return (asker === 'anybody' ? open : signedIn)(({world, body, session}: ApiCall<CodeRequest>) => {
    const contact = contactOf(body, bySms);
    if (asker === 'owner' && !accountsWith(world, contact).some((each) => each === session?.account)) refuse('E147');
    requestCode(world, purpose, contact, body);
  });
}

const codePaths = (Object.keys(PURPOSES) as (keyof typeof PURPOSES)[]).flatMap((purpose) => {
  const [asker, sms, email] = PURPOSES[purpose];
  return [[sms, answerRequest(purpose, asker, true)] as const, [email, answerRequest(purpose, asker, false)] as const];
});

const anotherPuzzle = (bySms: boolean) =>
  open<CodeRequest>(({world, body}) => challenge(world, contactOf(body, bySms)));

export const codesArea: Area = {
  api: {
    OtpApi: {
      ...Object.fromEntries(codePaths),
      '/RefreshGraphics/AuthenticationRefreshSmsVerifCode': anotherPuzzle(true),
      '/RefreshGraphics/AuthenticationRefreshEmailVerifCode': anotherPuzzle(false),
      '/RefreshGraphics/ForgetRefreshSmsVerifCode': anotherPuzzle(true),
      '/RefreshGraphics/ForgetRefreshEmailVerifCode': anotherPuzzle(false),
      '/RefreshGraphics/ModifyRefreshSmsVerifCode': anotherPuzzle(true),
      '/RefreshGraphics/ModifyRefreshEmailVerifCode': anotherPuzzle(false),
    },
    APIUrl: {
      '/Otp/SendSms': answerRequest('untagged', 'anybody', true),
      '/Otp/SendEmailCode': answerRequest('untagged', 'anybody', false),
    },
  },
};
