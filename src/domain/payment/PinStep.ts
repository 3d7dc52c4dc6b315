import {createRef} from 'react';
import {PIN_MODES, type PinMode} from '@/components/pin/pinEntry';
import type {PinKeypadSheetHandle} from '@/components/pin/PinKeypadSheet';
import {API_PATHS} from '@/core/network/apiPaths';
import {callApi, mayHaveWorked, type Failure} from '@/core/network/callApi';
import {checkOutcome} from '@/core/network/checkOutcome';
import {PressGuard} from '@/core/network/PressGuard';
import {offerAfter, showFailure} from '@/core/network/showFailure';
import {ask} from '@/core/overlay/alerts';
import {Toast} from '@/core/overlay/Toast';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import type {AppThunk} from '@/core/store/state';
import type {AccountRecord} from '@/core/store/userRecord';
import {openPinReset} from '@/domain/oneTimeCode/codeContact';
import {ownText, t} from '@/i18n';
import type {Payer} from './payer';
import {REFUSED, type Refusals} from './refusals';

const FIRST_PIN = 1;

const HAS_PIN = {
  api: API_PATHS.API_GET_ACCOUNT_INFO,
  isDone: (account: AccountRecord | null) => Boolean(account?.IsSettingServicePassWord),
};

/** Whose first PIN got no answer, and wasn't there when the platform was asked. It may be stored yet. */
let unanswered: string | undefined;

/** Stores the account's first PIN. A failure shows its toast. */
export const doPinSet =
  (screen: Payer, NewPassword: string, then: () => void): AppThunk =>
  (dispatch, getState) => {
    const {Code} = getState().user;
    const noteSet = () => dispatch({type: ACTION_TYPES.PIN_STATUS_UPDATE});
    function success() {
      noteSet();
      then();
    }
    function found(_: unknown, failure: Failure) {
      if (mayHaveWorked(failure) && unanswered !== Code) return success();
      // Nobody knows which PIN that is: more than one has gone out.
      noteSet();
      offerAfter(screen, failure, t('page.Pin_Reset'), () => openPinReset(screen));
    }
    function fail(failure: Failure) {
      if (mayHaveWorked(failure)) unanswered = Code;
      showFailure(failure);
    }
    const failCatch = dispatch(checkOutcome(HAS_PIN, found, fail));
    const body = JSON.stringify({ChangeType: FIRST_PIN, NewPassword});
    dispatch(callApi({api: API_PATHS.API_CHANGE_PIN, body, success, failCatch}));
  };

type PinHandlers = {
  /** The user has authorised the payment. */
  onPin?: (pin: string) => void;
};

/**
 * Takes the PIN for a payment, or has the user choose one:
 *
 *     private readonly pin = new PinStep(this, {onPin: (pin) => this.send(pin)});
 *     private submit = () => (this.pin.isSet ? this.pin.ask() : this.pin.offerToSet());
 *     <PinKeypadSheet {...this.pin.keypad} title={…} amount={…} />
 */
export class PinStep {
  readonly keypad = {
    ref: createRef<PinKeypadSheetHandle>(),
    callback: (pin: string, mode: PinMode) => (mode === PIN_MODES.set ? this.store(pin) : this.authorise(pin)),
  };
  private readonly guard: PressGuard;

  constructor(
    private readonly screen: Payer,
    private readonly handlers: PinHandlers = {},
  ) {
    this.guard = new PressGuard(screen.props.dispatch);
  }

  get isSet() {
    return this.screen.readState().user.IsSettingServicePassWord;
  }

  /** Opens the keypad to authorise the payment. */
  readonly ask = () => this.open(PIN_MODES.verify);

  /** Opens the keypad to choose a PIN. */
  readonly choose = () => this.open(PIN_MODES.set);

  readonly close = () => this.keypad.ref.current?.hidden();

  /** Says that a PIN is needed first; who confirms chooses one. */
  readonly offerToSet = () => ask(this.screen, t('page.Pin_Set_Alert'), this.choose);

  /** The refusals that concern the PIN, for `showRefusal`. */
  readonly refusals: Refusals = {
    [REFUSED.pinLocked]: {alert: 'page.Pin_Limit_Tip'},
    [REFUSED.noPin]: this.offerToSet,
  };

  private open(mode: PinMode) {
    if (!this.guard.isHeld && this.screen.isOnTop()) this.keypad.ref.current?.show(mode);
  }

  private authorise(pin: string) {
    if (!this.guard.isHeld) this.handlers.onPin?.(pin);
  }

  private store(pin: string) {
    this.guard.run((dispatch) => {
      // Nothing has been paid yet, as the catalogue's "Successful" would make believe.
      dispatch(doPinSet(this.screen, pin, () => Toast.showSuccess({title: ownText('pinSet')})));
    });
  }
}
