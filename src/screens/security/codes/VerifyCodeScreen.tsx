import {createRef} from 'react';
import {NoticeBar} from '@/components/notice/NoticeBar';
import {Page} from '@/components/page/Page';
import {PIN_MODES} from '@/components/pin/pinEntry';
import {PinKeypadSheet, type PinKeypadSheetHandle} from '@/components/pin/PinKeypadSheet';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {checkOutcome} from '@/core/network/checkOutcome';
import {tell} from '@/core/overlay/alerts';
import {Toast} from '@/core/overlay/Toast';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import {CodeForm} from '@/domain/oneTimeCode/CodeForm';
import {createCodeMachine} from '@/domain/oneTimeCode/createCodeMachine';
import type {CardToAdd, CardToRemove} from '@/domain/oneTimeCode/verifyCodeParams';
import {doBankAdd} from '@/domain/wallet/addCard';
import {t} from '@/i18n';
import {cardIsGone, cardRemoval, doCodeCheck, pinReset} from './codeCalls';
import {verifyFlowOf} from './verifyFlows';

/** Before a sensitive step the user proves with a code that they hold the bound phone or e-mail. */
export class VerifyCodeScreen extends BaseScreen<'verifyCode'> {
  private readonly flow = verifyFlowOf(this.props.params.type);
  private readonly code = createCodeMachine(this, this.flow.rules);
  private readonly keypad = createRef<PinKeypadSheetHandle>();

  private handleVerify = () => {
    const {params} = this.props;
    switch (params.type) {
      case 'BIG_AMOUNT_RED_BAG':
      case 'BIG_AMOUNT_TRANSFER':
      case 'BIG_AMOUNT_OUT':
      case 'BIG_AMOUNT_OUT_USDT':
        // A user who has gone back has given the payment up.
        return doCodeCheck(this.code, (proof) => this.isOnTop() && this.navBack(undefined, proof));
      case 'PIN_RESET':
      case 'PIN_FORGET':
        return doCodeCheck(this.code, () => this.isOnTop() && this.keypad.current?.show(PIN_MODES.reset));
      case 'BANK_ADD_LIST':
      case 'BANK_ADD_WALLET':
        return this.handleVerifyBankAdd(params);
      case 'BANK_DELETE_LIST':
        return this.handleBankDel(params);
      case 'PASSWORD_CHANGE_SETTING':
        return doCodeCheck(this.code, () => this.isOnTop() && this.navPush('passwordChange'));
      case undefined:
        return;
    }
  };

  private handlePinReset = (pin: string) => {
    const success = () => {
      Toast.showSuccess({title: t('page.Pin_Reset_Success')});
      this.navBack();
    };
    this.code.check({...pinReset(this.code, pin), success});
  };

  private handleVerifyBankAdd(card: CardToAdd) {
    const {typedCode, checkMode, state} = this.code;
    const proof = {Code: typedCode, CheckMode: checkMode, SendId: state.SendId};
    this.props.dispatch(doBankAdd(card, {proof, failCatch: this.code.showCheckFailure}));
  }

  private handleBankDel({Id}: CardToRemove) {
    const {dispatch} = this.props;
    const leave = () => this.navBackTo('bank');
    const success = () => {
      dispatch({type: ACTION_TYPES.APP_REMOVE_BANK, id: Id});
      if (this.isOnTop()) tell(this, {title: t('page.Common_Success'), confirmAction: leave, autoCloseAction: leave});
    };
    const failCatch = dispatch(checkOutcome(cardIsGone(Id), success, this.code.showCheckFailure));
    this.code.check({...cardRemoval(this.code, Id), success, failCatch});
  }

  render() {
    const {theme} = this.props;
    const {title, tip, confirm} = this.flow;
    return (
      <Page theme={theme} title={title && t(title)}>
        <NoticeBar theme={theme} detail={t(tip)} />
        <CodeForm theme={theme} code={this.code} submitTitle={t(confirm)} onSubmit={this.handleVerify} />
        <PinKeypadSheet ref={this.keypad} title={t('page.Pin_Password')} callback={this.handlePinReset} />
      </Page>
    );
  }
}
