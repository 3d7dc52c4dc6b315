import {API_PATHS} from '@/core/network/apiPaths';
import {callApi} from '@/core/network/callApi';
import {partOfPress} from '@/core/network/press';
import {AppStorage} from '@/core/storage/appStorage';
import type {AppThunk} from '@/core/store/state';
import {handlePhoneEmailSet} from '@/domain/oneTimeCode/codeContact';
import type {CodeProof, LargeAmountFlow} from '@/domain/oneTimeCode/verifyCodeParams';
import {reportError} from '@/platform/services/crashReports';
import type {Payer} from './payer';

export const CHECK_TYPES = {largeAmount: 9, bankCard: 11} as const;

/** Asks whether this device must pass a code check first. A failure shows its toast. */
export const doCodeDueCheck =
  (CheckType: number, then: (isDue: boolean) => void, done?: () => void): AppThunk =>
  (dispatch) => {
    const ask = (uuid: string | null | void) =>
      dispatch(
        callApi({
          api: API_PATHS.API_VERIFY_CHECK_RECORDS,
          body: JSON.stringify({CheckType, DeviceId: uuid ?? null}),
          success: (isDue) => then(Boolean(isDue)),
          done,
        }),
      );
    void AppStorage.getAppUUID().catch(reportError).then(partOfPress(ask));
  };

const BY_SMS = 1;

/**
 * The one-time code that a large amount needs, from the code page until the request that spends it. Nothing resumes
 * after the code page: the user presses the form's button again, and `pass` then lets the payment through.
 */
export class CodeStep {
  private proof: Partial<CodeProof> = {};
  /** The one that the server has yet to answer, if it still is about the amount as it stands. */
  private question?: object;

  constructor(
    private readonly screen: Payer,
    private readonly flow: LargeAmountFlow,
  ) {}

  /** For the body of the request that spends it, however that ends. */
  take(): CodeProof {
    const {CheckMode, CheckCode = '', SendId = ''} = this.proof;
    this.proof = {};
    return {CheckMode: CheckMode || BY_SMS, CheckCode, SendId};
  }

  /** A code has passed for the amount as it stands. */
  get hasCode() {
    return Boolean(this.proof.CheckMode || this.proof.CheckCode);
  }

  /** Goes on at once, unless the amount is large and no check has been passed. */
  pass(isLarge: boolean, next: () => void) {
    if (isLarge && !this.hasCode && !this.proof.SendId) this.handleBigAmountVerifyCheck(next);
    else next();
  }

  /** Goes on only if the server wants no code. */
  handleBigAmountVerifyCheck(next: () => void) {
    if (this.question) return;
    const question = (this.question = {});
    const decide = (isDue: boolean) => {
      if (question !== this.question || !this.screen.isOnTop()) return;
      const contact = isDue ? handlePhoneEmailSet(this.screen, 'LargeAmountVerification') : 'off';
      if (contact === 'off') next();
      else if (contact === 'ready') this.openPage();
    };
    const done = () => {
      if (question === this.question) this.question = undefined;
    };
    this.screen.props.dispatch(doCodeDueCheck(CHECK_TYPES.largeAmount, decide, done));
  }

  readonly openPage = () =>
    this.screen.navPush('verifyCode', {type: this.flow, callback: (proof) => (this.proof = proof)});

  /** The tag stays, so `pass` asks no more: if the new amount needs a code, the server says so. */
  amountChanged() {
    this.proof = {SendId: this.proof.SendId};
    this.question = undefined;
  }
}
