import {Keyboard} from 'react-native';
import {Draft} from '@/components/form/Draft';
import {DraftButton} from '@/components/form/DraftButton';
import {NoticeBar} from '@/components/notice/NoticeBar';
import {UserCard} from '@/components/people/UserCard';
import {FormCheck} from '@/components/validation/formChecks';
import {RegisterStyles} from '@/core/look/registerStyles';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {isOpen} from '@/core/navigation/navUtil';
import {failureCode, type Failure} from '@/core/network/callApi';
import {showFailure} from '@/core/network/showFailure';
import {Toast} from '@/core/overlay/Toast';
import type {LoginResult} from '@/core/store/userRecord';
import {AGREEMENTS, showAgreement} from '@/domain/agreement/showAgreement';
import {ChannelSwitch} from '@/domain/oneTimeCode/ChannelSwitch';
import {CodeHelpLine} from '@/domain/oneTimeCode/CodeHelpLine';
import {CodePuzzle} from '@/domain/oneTimeCode/CodePuzzle';
import {CodeRow} from '@/domain/oneTimeCode/CodeRow';
import {CODE_RULES} from '@/domain/oneTimeCode/codeRules';
import {ContactField} from '@/domain/oneTimeCode/ContactField';
import {createCodeMachine} from '@/domain/oneTimeCode/createCodeMachine';
import {signInTells} from '@/domain/user/signInTells';
import {t} from '@/i18n';
import {deviceAttributes, ensureDeviceUuid} from '../deviceAttributes';
import {AccountFields} from './AccountFields';
import {AgreementBox} from './AgreementBox';
import {doUIDCheck, doRegister} from './registerCalls';
import {RegisterFrame} from './RegisterFrame';
import type {Registration} from './registerParams';
import {
  errorNotice,
  formErrors,
  NO_ERRORS,
  REGISTER_RESULTS,
  uidErrors,
  uidRefusal,
  type FormErrors,
  type NewAccount,
} from './registerRules';

const CHECK_PAUSE_SECONDS = 10;
const SECOND = 1000;

type State = FormErrors & {
  isAgree: boolean;
  /** The server has found the UID free. Only a mark: the form can be sent without asking. */
  isCorrect: boolean;
  checkSeconds: number;
};

/** Makes a player's account under a referrer. */
export class RegisterScreen extends BaseScreen<'register', object, State> {
  state: State = {
    ...NO_ERRORS,
    isAgree: false,
    isCorrect: false,
    checkSeconds: 0,
  };

  private readonly account = new Draft<NewAccount>({uid: '', password: '', passwordConfirm: ''});
  private readonly code = createCodeMachine(this, CODE_RULES.register, {
    UserId: this.props.params.referrerInfo.UserId,
    onError: (errorInfo) => this.setState(({uidError}) => ({errorInfo, uidError: errorInfo ? undefined : uidError})),
  });
  private isCheckingUid = false;

  private changeAccount = (field: keyof NewAccount, text: string) => {
    const {errorInfo, uidError, isCorrect} = this.state;
    this.account.update({[field]: text});
    if (errorInfo) this.setState({errorInfo: undefined});
    if (field === 'uid' && (uidError || isCorrect)) this.setState({uidError: undefined, isCorrect: false});
  };

  private handleUIDCheck = () => {
    Keyboard.dismiss();
    const {uid} = this.account.value;
    const errors = uidErrors(uid);
    if (errors) return this.setState(errors);
    if (this.isCheckingUid) return;
    this.isCheckingUid = true;
    const isStillAsked = () => this.isOnTop() && this.account.value.uid === uid;
    void this.props.dispatch(
      doUIDCheck(uid, {
        success: () => isStillAsked() && this.setState({...NO_ERRORS, isCorrect: true}),
        failCatch: (failure) => {
          // A check without an answer leaves nothing in doubt.
          const tell = typeof failure === 'string' ? showFailure : this.tellOr(showFailure);
          if (isStillAsked()) tell(failure);
        },
        done: () => this.pauseChecks(CHECK_PAUSE_SECONDS),
      }),
    );
  };

  private pauseChecks(checkSeconds: number) {
    this.setState({checkSeconds});
    if (checkSeconds > 0) this.after(SECOND, () => this.pauseChecks(checkSeconds - 1));
    else this.isCheckingUid = false;
  }

  /** What the platform has against the UID stands on the form, also where a sign-in is offered. */
  private tellOr(otherwise: (failure: Failure) => void) {
    const {uid} = this.account.value;
    const explain = (failure: Failure) => {
      const refusal = uidRefusal(failure);
      if (!this.isOnTop()) return;
      if (!refusal) otherwise(failure);
      else if (refusal.toast) Toast.showError({title: refusal.toast});
    };
    // A UID that is taken may be the user's own, registered without an answer. Nobody knows with which password.
    const tell = signInTells(this, `account ${uid}`, () => this.navReset('login', {uid}), explain);
    return (failure: Failure) => {
      const {uidError} = uidRefusal(failure) ?? {};
      if (uidError) this.setState({...NO_ERRORS, uidError, isCorrect: false});
      tell(failure);
    };
  }

  private handleProtocolShow = () => {
    Keyboard.dismiss();
    showAgreement(this, AGREEMENTS.beforeLogin(this.props.params.referrerInfo.UserId));
  };

  private handleRegister = async () => {
    const device = deviceAttributes(await this.props.dispatch(ensureDeviceUuid()));
    const account = this.account.value;
    const errors = formErrors(account, this.code);
    if (errors) return this.setState(errors);
    if (!this.isOnTop()) return;
    const {uid, password} = account;
    const {DeviceModel, OSType, DeviceUId} = device;
    const showRefusal = (failure: Failure) => {
      if (failureCode(failure) === REGISTER_RESULTS.FAILED) this.navReplace('registerStatus');
      else this.code.showCheckFailure(failure);
    };
    this.code.check<LoginResult | null>({
      ...doRegister(account, this.code, this.props.params, device),
      success: (result) => this.showResult({uid, result, password, DeviceModel, OSType, DeviceUId}),
      failCatch: this.tellOr(showRefusal),
    });
  };

  /** The back button may have closed the form meanwhile. The account exists all the same, and the user must learn it. */
  private showResult(registration: Registration) {
    Keyboard.dismiss();
    const canSignIn = this.isOnTop() || isOpen(this.readState().nav, ({routeName}) => routeName === 'login');
    if (canSignIn) this.navReplace('registerStatus', registration);
    // The result's button would put the new account in the place of one that has signed in since.
    else Toast.showSuccess({title: t('page.Register_Success')});
  }

  private renderAccount = (onFocus: () => void) => {
    const {theme, params} = this.props;
    const {uidError, isCorrect, checkSeconds} = this.state;
    return (
      <>
        <UserCard theme={theme} userInfo={params.referrerInfo} subPre="UID：" />
        <AccountFields
          theme={theme}
          verdict={isCorrect ? 'free' : uidError && 'refused'}
          checkSeconds={checkSeconds}
          onChange={this.changeAccount}
          onCheck={this.handleUIDCheck}
          onFocus={onFocus}
        />
      </>
    );
  };

  private renderProof = (onFocus: () => void) => {
    const {code} = this;
    const {theme} = this.props;
    const {isAgree} = this.state;
    const {phone, email} = code.state;
    const isFilledWith = (account: NewAccount) =>
      FormCheck.checkRegister({...account, isAgree, phone, email, smsCode: code.typedCode});
    return (
      <>
        <NoticeBar theme={theme} detail={t('page.Common_Account_Verify')} />
        <ChannelSwitch theme={theme} code={code} isTabs />
        <ContactField theme={theme} code={code} onFocus={onFocus} />
        <CodeRow theme={theme} code={code} onFocus={onFocus} />
        <CodeHelpLine theme={theme} />
        <AgreementBox
          theme={theme}
          onChange={(isTicked) => this.setState({isAgree: isTicked})}
          onOpen={this.handleProtocolShow}
        />
        <DraftButton
          of={this.account}
          isReady={isFilledWith}
          theme={theme}
          title={t('page.Common_Confirm')}
          onPress={() => void this.handleRegister()}
          style={RegisterStyles.rg_btn}
        />
        <CodePuzzle theme={theme} code={code} />
      </>
    );
  };

  render() {
    const error = errorNotice(this.state);
    return <RegisterFrame theme={this.props.theme} error={error} upper={this.renderAccount} lower={this.renderProof} />;
  }
}
