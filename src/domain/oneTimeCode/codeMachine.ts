import {shallowEqual} from 'react-redux';
import {Draft} from '@/components/form/Draft';
import {FormCheck} from '@/components/validation/formChecks';
import {getLetterRadom4} from '@/components/validation/stringUtil';
import {Validator} from '@/components/validation/validator';
import {APP_CONSTANTS} from '@/core/config/constants';
import type {Failure, RequestDescription} from '@/core/network/callApi';
import type {AreaCode} from '@/core/store/appSlice';
import type {VerifyConfig} from '@/core/store/serverConfig';
import {t, type TextKey} from '@/i18n';
import {checkFailureNotice, CODE_RESULTS, sendFailureNotice, type CodeNotice} from './codeFailures';
import {Channel, type ByChannel, type ChannelIndex, type CodeOwner, type CodeRules} from './codeRules';
import {
  challenged,
  closed,
  missed,
  NO_PUZZLE,
  solution,
  startedOver,
  withChannel,
  type PuzzleState,
  type SlideChallenge,
} from './puzzleState';

export type Contacts = {areaCode: string; phone: string; email: string};

/** What the machine needs of its screen. */
export type CodeHost = {
  request: (description: RequestDescription) => void;
  redraw: () => void;
  /** Runs the step later, unless the screen has closed by then. */
  after: (ms: number, step: () => void) => void;
  isOnTop: () => boolean;
  tell: (notice: CodeNotice) => void;
  dismissKeyboard: () => void;
};

export type CodeSetup = {
  owner: CodeOwner;
  /** The account's own contacts; an empty one is not bound. */
  bound: Contacts;
  areaCodes: readonly AreaCode[];
  verifyConfig?: VerifyConfig | null;
  /** For a form that names another account in place of a contact, to one of which the code then goes. */
  typedUid?: Draft<{uid: string}>;
  /** For a form with a notice bar of its own: hears whenever `error` is set or cleared. */
  onError?: (error: TextKey | undefined) => void;
};

/** What belongs to one contact: whoever corrects it waits for no code that went elsewhere, and can't hand that in. */
type ContactCode = {
  /** What is typed on each channel. */
  codes: ByChannel<string>;
  /** The tag that the message repeats, so that the user can tell its code from older ones. */
  SendId: string;
  /** Until another code may be asked for. */
  secondsLeft: number;
  /** The account to which the code has gone, where the form names one. */
  UserId?: string | number | null;
};

export type CodeState = Contacts &
  ContactCode & {
    channel: ChannelIndex;
    isSending: boolean;
    /** What is wrong with the typed contact. */
    error?: TextKey;
    /** The user has chosen a contact that is not bound, and has not edited the code since. */
    wasRefused: boolean;
    puzzle: PuzzleState;
  };

/** A request that carries the typed code. */
type CodeCheck<Answer> = {
  api: string;
  body: object;
  noRepeat?: boolean;
  /** Runs even if the screen has closed meanwhile, because the server has acted. */
  success: (answer: Answer) => void;
  /** In place of `showCheckFailure`. Runs even if the screen has closed meanwhile: what it shows is its own care. */
  failCatch?: (failure: Failure) => void;
};

/** Empty when the request was dropped, or when its answer concerned the whole app. */
type Outcome<Answer, FailureData> = {success?: {answer: Answer}; failure?: Failure<FailureData>};

const DEFAULT_AREA_CODE = '60';
const SECOND = 1000;
const RESEND_SECONDS: ByChannel<number> = [APP_CONSTANTS.SMS_TIMEOUT / SECOND, 120];
const NOT_BOUND_TEXTS: ByChannel<TextKey> = ['page.Phone_No_Bind_Tip', 'page.Email_No_Bind_Tip'];
const ONLY_CHANNEL_BY_ENABLE_TYPE: Partial<Record<number, ChannelIndex>> = {2: Channel.PHONE, 3: Channel.EMAIL};
const SIDES = {NONE: -1, BOTH: 2};
const NOTHING_ASKED: Omit<ContactCode, 'SendId'> = {codes: ['', ''], secondsLeft: 0, UserId: undefined};

/** Asking for a one-time code, from the choice of a channel over the puzzle to the countdown, and handing it in. */
export class CodeMachine {
  readonly rules: CodeRules;
  readonly areaCodes: readonly AreaCode[];
  /** For the widgets that show the typed texts and the seconds, which the screen is not drawn again for. */
  readonly draft: Draft<CodeState>;
  private readonly host: CodeHost;
  private readonly setup: CodeSetup;
  private readonly onlyChannel: ChannelIndex | undefined;
  private isChecking = false;
  /** No contact loses its own when another is typed, or a digit too much would be a way around the wait. */
  private readonly codeOf = new Map<string, Partial<ContactCode>>();
  /** Of the next request. */
  private nextTag = getLetterRadom4();

  constructor(host: CodeHost, rules: CodeRules, setup: CodeSetup) {
    this.host = host;
    this.rules = rules;
    this.setup = setup;
    this.areaCodes = setup.areaCodes;
    const enableType = rules.config && setup.verifyConfig?.[rules.config]?.EnableType;
    this.onlyChannel = rules.only ?? ONLY_CHANNEL_BY_ENABLE_TYPE[enableType ?? 1];
    const blank = {areaCode: setup.areaCodes[0]?.PhoneCode ?? DEFAULT_AREA_CODE, phone: '', email: ''};
    this.draft = new Draft<CodeState>({
      ...(rules.isBound ? setup.bound : blank),
      channel: this.onlyChannel ?? (this.lacks(Channel.PHONE) ? Channel.EMAIL : Channel.PHONE),
      ...NOTHING_ASKED,
      SendId: this.nextTag,
      isSending: false,
      wasRefused: false,
      puzzle: NO_PUZZLE,
    });
    setup.typedUid?.listen(() => this.setError(undefined));
  }

  get state(): Readonly<CodeState> {
    return this.draft.value;
  }

  get isPhone() {
    return this.state.channel === Channel.PHONE;
  }

  /** What is typed on the chosen channel. */
  get typedCode() {
    return this.state.codes[this.state.channel];
  }

  /** The channel as the server counts it. */
  get checkMode() {
    return this.isPhone ? 1 : 2;
  }

  get canSubmit() {
    const {phone, email, channel, wasRefused} = this.state;
    if (this.hasTypedContact) return FormCheck.checkVerifyPhoneOrEmail(phone, email, this.typedCode, channel);
    return this.typedCode.length === APP_CONSTANTS.SMS_LENGTH && !(wasRefused && this.rules.refusalBlocksSubmit);
  }

  /** The `disabledIndex` of the channel switch. */
  get lockedSides() {
    if (this.isWaiting) return SIDES.BOTH;
    if (this.onlyChannel === undefined) return SIDES.NONE;
    return this.onlyChannel === Channel.PHONE ? Channel.EMAIL : Channel.PHONE;
  }

  readonly choose = (channel: ChannelIndex) => {
    if (this.lacks(channel)) {
      this.change({wasRefused: true});
      return this.host.tell({title: t(NOT_BOUND_TEXTS[channel])});
    }
    this.change({channel});
    if (!this.rules.keepsError) this.setError(undefined);
  };

  readonly setAreaCode = (areaCode: string) => this.change({areaCode});

  /** The phone number or the e-mail address, by the chosen channel. */
  readonly typeContact = (text: string) => {
    this.change(this.isPhone ? {phone: text} : {email: text});
    this.setError(undefined);
  };

  readonly typeCode = (text: string) => {
    this.keep({codes: withChannel(this.state.codes, this.state.channel, text)});
    this.change({wasRefused: false});
    if (this.setup.typedUid && this.state.error) this.setError(undefined);
  };

  /** The send button. */
  readonly send = () => this.handleVerifyRefresh(false);

  readonly refreshPuzzle = () => this.handleVerifyRefresh(true);

  readonly passPuzzle = (distance: number) => {
    const {challenge} = this.state.puzzle;
    if (challenge && !this.isWaiting) this.requestCode(false, solution(challenge, distance));
  };

  readonly missPuzzle = () => this.change({puzzle: missed(this.state.puzzle, this.state.channel)});

  readonly closePuzzle = () => this.change({puzzle: closed(this.state.puzzle)});

  /** Forgets a code that has run out, so that another can be asked for at once. */
  reset({withNewTag = false} = {}) {
    const {UserId, SendId} = this.state;
    this.keep({...NOTHING_ASKED, UserId, SendId: withNewTag ? this.takeTag() : SendId});
    this.change({wasRefused: false});
  }

  /** Sends one request with a code at a time, and explains a wrong or stale code. */
  check<Answer>({body, success, failCatch = this.showCheckFailure, ...description}: CodeCheck<Answer>) {
    if (this.isChecking) return;
    this.isChecking = true;
    this.ask<Answer, unknown>(description, body, (outcome) => {
      this.isChecking = false;
      if (outcome.success) success(outcome.success.answer);
      else if (outcome.failure) failCatch(outcome.failure);
    });
  }

  readonly showCheckFailure = (failure: Failure) => {
    if (this.host.isOnTop()) this.host.tell(checkFailureNotice(failure));
  };

  private get isWaiting() {
    return this.state.isSending || this.state.secondsLeft > 0;
  }

  private get hasTypedContact() {
    return !this.rules.isBound && !this.setup.typedUid;
  }

  private lacks(channel: ChannelIndex) {
    const {phone, email} = this.setup.bound;
    return !!this.rules.isBound && !(channel === Channel.PHONE ? phone : email);
  }

  private change(fields: Partial<Omit<CodeState, keyof ContactCode>>) {
    const before = this.outline;
    const state = {...this.state, ...fields};
    const ofContact = this.codeOf.get(this.contactIn(state));
    this.draft.set({...state, ...NOTHING_ASKED, SendId: this.nextTag, ...ofContact});
    if (!shallowEqual(before, this.outline)) this.host.redraw();
  }

  private keep(fields: Partial<ContactCode>, contact = this.contactIn(this.state)) {
    this.codeOf.set(contact, {...this.codeOf.get(contact), ...fields});
    this.change({});
  }

  /** To the platform, a phone number is the same with and without its first 0. */
  private contactIn({channel, areaCode, phone, email}: CodeState) {
    const typed = channel === Channel.PHONE ? `${areaCode}-${phone.replace(/^0/, '')}` : email;
    return (this.setup.typedUid?.value.uid ?? typed).toUpperCase();
  }

  private takeTag() {
    const tag = this.nextTag;
    this.nextTag = getLetterRadom4();
    return tag;
  }

  /** What a screen may draw from. */
  private get outline() {
    const {phone, email, secondsLeft} = this.state;
    return {
      ...this.state,
      phone: !!phone,
      email: !!email,
      codes: this.typedCode.length === APP_CONSTANTS.SMS_LENGTH,
      secondsLeft: secondsLeft > 0,
      canSubmit: this.canSubmit,
    };
  }

  private setError(error: TextKey | undefined) {
    this.change({error});
    this.setup.onError?.(error);
  }

  private contactError(): TextKey | undefined {
    if (!this.hasTypedContact) return this.setup.typedUid?.value.uid === '' ? 'page.Common_Inout_UID' : undefined;
    return this.isPhone ? Validator.checkPhone(this.state.phone, true) : Validator.checkEmail(this.state.email, true);
  }

  private handleVerifyRefresh(isRefresh: boolean) {
    if (this.isWaiting) return;
    if (this.isPhone && this.lacks(Channel.PHONE)) return this.choose(Channel.PHONE);
    const error = this.contactError();
    if (error) return this.setError(error);
    this.keep({SendId: this.takeTag()});
    this.requestCode(isRefresh);
  }

  private requestCode(isRefresh: boolean, puzzleFields?: object) {
    const {paths, refreshPaths = paths, fields, isUntagged} = this.rules;
    const {channel, areaCode, phone, email, SendId} = this.state;
    const UID = this.setup.typedUid?.value.uid;
    const receiver = this.isPhone ? {AreaCode: areaCode, PhoneNo: phone} : {Email: email};
    const contact = this.contactIn(this.state);
    const body = {
      ...(UID === undefined ? receiver : {UID}),
      ...fields?.(this.setup.owner)[channel],
      ...(!isUntagged && {SendId}),
      ...puzzleFields,
    };
    const api = (isRefresh ? refreshPaths : paths)[channel];
    this.change({isSending: true});
    this.ask<Pick<ContactCode, 'UserId'> | null | undefined, SlideChallenge | null>({api}, body, (outcome) => {
      const {success, failure} = outcome;
      this.change({isSending: false});
      // A refusal of a contact that the user has corrected meanwhile is no news to him.
      const isAwaited = this.host.isOnTop() && contact === this.contactIn(this.state);
      if (failure && isAwaited) return this.handleSendFailure(failure, isRefresh);
      this.closePuzzle();
      if (!success) return;
      this.keep({UserId: success.answer?.UserId}, contact);
      this.handleTimerReduce(contact, this.rules.resendSeconds ?? RESEND_SECONDS[channel]);
    });
  }

  private handleSendFailure(failure: Failure<SlideChallenge | null>, wasRefresh: boolean) {
    const {puzzle, channel} = this.state;
    const {Status, Data} = typeof failure === 'string' || this.rules.isUntagged ? {} : failure;
    if (Status === CODE_RESULTS.PUZZLE_NEEDED && Data) {
      this.host.dismissKeyboard();
      return this.change({puzzle: challenged(puzzle, channel, Data)});
    }
    this.host.tell(sendFailureNotice(failure));
    const isPuzzleWrong = Status === CODE_RESULTS.PUZZLE_WRONG;
    // Only once: a server that refuses every refresh would otherwise be asked for ever.
    if (isPuzzleWrong && !wasRefresh) return this.refreshPuzzle();
    // A piece that has passed lies still, so a puzzle that stays open must start over.
    this.change({puzzle: isPuzzleWrong || typeof failure === 'string' ? startedOver(puzzle) : closed(puzzle)});
  }

  private handleTimerReduce(contact: string, seconds: number) {
    const endsAt = Date.now() + seconds * SECOND;
    const show = (atMost: number) => {
      // Timers stand still while the user reads the message in another app; the clock does not.
      const secondsLeft = Math.max(0, Math.min(atMost, Math.ceil((endsAt - Date.now()) / SECOND)));
      this.keep({secondsLeft}, contact);
      // Otherwise a reset has ended it, and the next one may be running.
      const goOn = () => this.codeOf.get(contact)?.secondsLeft === secondsLeft && show(secondsLeft - 1);
      if (secondsLeft > 0) this.host.after(SECOND, goOn);
    };
    show(seconds);
  }

  /** `ended` runs once, however the request ends. */
  private ask<Answer, FailureData>(
    description: {api: string; noRepeat?: boolean},
    body: object,
    ended: (outcome: Outcome<Answer, FailureData>) => void,
  ) {
    const outcome: Outcome<Answer, FailureData> = {};
    const end = () => ended(outcome);
    this.host.request({
      ...description,
      body: JSON.stringify(body),
      success: (answer: Answer) => (outcome.success = {answer}),
      failCatch: (failure: Failure<FailureData>) => (outcome.failure = failure),
      done: end,
      dropped: end,
    });
  }
}
