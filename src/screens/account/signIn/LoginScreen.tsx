import {Keyboard, View} from 'react-native';
import {Draft, FromDraft} from '@/components/form/Draft';
import {InputField} from '@/components/form/InputField';
import {formatEmail} from '@/components/money/masks';
import {withCamera} from '@/components/permissions/permissionGate';
import {Validator} from '@/components/validation/validator';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {INPUT_PATTERNS} from '@/core/config/patterns';
import {LocalDbService} from '@/core/database/localDbService';
import {handleInitLanguage} from '@/core/language/startLanguage';
import {ICONS} from '@/core/look/icons';
import {LoginStyles} from '@/core/look/loginStyles';
import {StyleConstants} from '@/core/look/styleConstants';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {ReturnWatcher} from '@/core/navigation/ReturnWatcher';
import {tell} from '@/core/overlay/alerts';
import {Toast} from '@/core/overlay/Toast';
import {AppStorage, type SavedAccount} from '@/core/storage/appStorage';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import {EventHub} from '@/core/store/eventHub';
import type {RootState} from '@/core/store/state';
import {doAngPaoSendInfoGet, type PacketSender} from '@/domain/referrer/referrerCalls';
import {t} from '@/i18n';
import {appRecord} from '@/platform/appRecord';
import {reportError} from '@/platform/services/crashReports';
import {completeSignIn, type Credentials} from '../completeSignIn';
import {ensureDeviceUuid} from '../deviceAttributes';
import {LanguageButton} from '../LanguageButton';
import {CAMERA_TEXTS} from '../register/registerRules';
import {LoginButtons} from './LoginButtons';
import {LoginFrame} from './LoginFrame';
import {SavedAccountList} from './SavedAccountList';
import {SavedAccountSearch} from './savedAccountSearch';
import {doLogin} from './signInCalls';
import type {SignInOutcome} from './signInOutcome';
import {handleCheckAuth} from './storageReminder';

const NARROW_SCREEN = 360;
/** Beside the language's flag, a narrow screen has no room for the placeholder at its usual size. */
const inputStyle = DeviceInfo.deviceWidth < NARROW_SCREEN && {fontSize: StyleConstants.textSmaller};

type Typed = Pick<Credentials, 'account'> & {
  /** The account shows masked until it is edited. */
  isHidden: boolean;
  password: {text: string; isFilledIn: boolean};
};

const filledIn = (text = '') => ({text, isFilledIn: text !== ''});

const shownAccount = ({account, isHidden}: Typed) => (isHidden ? formatEmail(account) : account);

type State = Pick<Credentials, 'isRemember'> & {
  /** The saved accounts on offer; none while their list is closed. */
  selAccounts: SavedAccount[];
};

export class LoginScreen extends BaseScreen<'login', ReturnType<typeof LoginScreen.select>, State> {
  static select = ({user}: RootState) => ({AngPaoCode: user.AngPaoCode});

  state: State = {isRemember: this.props.params.IsRemember === true, selAccounts: []};

  private readonly typed = new Draft<Typed>({
    account: this.props.params.uid ?? '',
    isHidden: this.props.params.isHidden ?? false,
    password: filledIn(this.props.params.password),
  });
  private readonly search = new SavedAccountSearch((selAccounts) => {
    if (selAccounts.length || this.state.selAccounts.length) this.setState({selAccounts});
  });
  /** The loading overlay covers neither the time before the request nor the storing after it. */
  private isSigningIn = false;

  componentDidMount() {
    const {dispatch} = this.props;
    void dispatch(handleInitLanguage());
    void handleCheckAuth((confirmAction) => tell(this, {title: t('error.Auth_Storage_Tip1'), confirmAction}));
    void dispatch(ensureDeviceUuid());
    dispatch({type: ACTION_TYPES.APP_THEME_CHANGE, payload: appRecord.name});
    EventHub.clearQuickActionListener();
  }

  componentWillUnmount() {
    this.search.cancel();
  }

  private changeAccount = (account: string) => {
    // Under another name a filled-in password would only use up an attempt of its owner.
    if (this.typed.value.password.isFilledIn) this.changePassword('');
    this.typed.update({account, isHidden: false});
    this.search.start(account);
  };

  private changePassword = (text: string) => this.typed.update({password: {text, isFilledIn: false}});

  private closeAccounts = () => {
    this.search.cancel();
    this.setState({selAccounts: []});
  };

  private pickAccount = ({Account, Password, IsRemember}: SavedAccount) => {
    this.closeAccounts();
    this.typed.update({account: Account, isHidden: true, password: filledIn(IsRemember ? Password : '')});
  };

  /** A password that was filled in is not offered here once the phone offers it no more. One that was typed stays. */
  private async dropForgotten() {
    const saved = await AppStorage.getLoginAccounts().catch(reportError);
    const {account, password} = this.typed.value;
    const isOffered = saved?.some((each) => each.Account === account.toUpperCase() && each.Password === password.text);
    if (password.isFilledIn && !isOffered) this.changePassword('');
  }

  /** On another screen the user may have changed his password, or have tried to. */
  private lookAgain = () => {
    this.closeAccounts();
    void this.dropForgotten();
  };

  private askToDelete = ({Account}: SavedAccount) =>
    tell(this, {
      title: t('page.Login_Account_Delete'),
      cancelTitle: t('page.Common_Cancel'),
      confirmAction: () => void this.deleteAccount(Account).catch(reportError),
    });

  private async deleteAccount(account: string) {
    const selAccounts = await AppStorage.deleteAccount(account);
    // Closing the alert may have given the focus back to the field, and so begun a search.
    this.search.cancel();
    this.setState({selAccounts});
    if (account === this.typed.value.account.toUpperCase()) this.typed.update({account: '', password: filledIn()});
    await this.dropForgotten();
  }

  private changeRemember = (isRemember: boolean) => {
    this.setState({isRemember});
    AppStorage.setRemember(isRemember).catch(reportError);
  };

  /** The token of a sign-in that stopped half-way would go out from the next form, and end that if it is refused. */
  private dropToken() {
    this.props.dispatch({type: ACTION_TYPES.APP_LOGIN_STATUS, payload: {}});
  }

  private openRecovery = () => {
    this.dropToken();
    this.navPush('passwordForget', {fromPage: 'other'});
  };

  private signIn = () => void this.handleLogin();

  private async handleLogin() {
    if (this.isSigningIn) return;
    const {
      account,
      password: {text: password},
    } = this.typed.value;
    const {isRemember} = this.state;
    const missing = Validator.checkAccount(account) ?? (password ? undefined : t('http.PleaseEnterCorrectPassword'));
    if (missing) return Toast.showError({title: missing});

    Keyboard.dismiss();
    this.closeAccounts();
    this.isSigningIn = true;
    try {
      const credentials = {account, password, isRemember};
      const outcome = await this.props.dispatch(doLogin(credentials));
      if (outcome.kind === 'signedIn' || this.isOnTop()) await this.follow(outcome, credentials);
    } finally {
      this.isSigningIn = false;
    }
  }

  private follow(outcome: SignInOutcome, credentials: Credentials) {
    switch (outcome.kind) {
      case 'signedIn':
        return this.props.dispatch(completeSignIn(outcome.answer, credentials, {forgetGameLogin: true}));
      case 'bindContact':
        return this.navPush('bindContact', {UserType: outcome.answer.UserType});
      case 'bindDevice':
        LocalDbService.setAppGuidValue(outcome.answer.Code, true);
        return this.navPush('bindDevice', {...outcome.answer, ...credentials});
      case 'changePassword':
        return tell(this, {title: outcome.title, confirmAction: () => this.openPasswordChange(credentials)});
      case 'wrongPassword':
        tell(this, {title: outcome.title});
        return this.forgetRefused(credentials);
      case 'alert':
        return tell(this, {title: outcome.title});
      case 'toast':
        return Toast.showError({title: outcome.title});
      case 'stay':
        return;
    }
  }

  private async forgetRefused({account, password}: Credentials) {
    await AppStorage.forgetRefused({Account: account, Password: password}).catch(reportError);
    await this.dropForgotten();
  }

  private openPasswordChange({account, password}: Credentials) {
    this.navPush('forcePasswordSet', {account, password});
  }

  private handleRegisterPre = () => {
    const {AngPaoCode, dispatch} = this.props;
    this.dropToken();
    if (AngPaoCode)
      dispatch(doAngPaoSendInfoGet(AngPaoCode, {success: this.registerUnder, failCatch: this.scanReferrer}));
    else this.scanReferrer();
  };

  private registerUnder = (sender: PacketSender | null) => {
    if (!sender || !this.isOnTop()) return;
    const AngPaoCode = sender.AngPaoCode || this.props.AngPaoCode;
    if (sender.UserData) this.navPush('register', {referrerInfo: sender.UserData, AngPaoCode});
    else this.navPush('referrerNo', {AngPaoCode});
  };

  /** Whoever keeps the camera to himself types the referrer's name. */
  private scanReferrer = () => {
    const typeReferrer = () => this.navPush('referrerNo', {});
    withCamera(this, () => this.navPush('registerScan'), CAMERA_TEXTS, typeReferrer);
  };

  render() {
    const {theme} = this.props;
    const {isRemember, selAccounts} = this.state;
    const field = {theme, hasLeftLine: true, isRealName: true, fixReg: INPUT_PATTERNS.space, inputStyle};
    return (
      <LoginFrame theme={theme} onIdleTouch={this.closeAccounts}>
        <ReturnWatcher routeName="login" onReturn={this.lookAgain} />
        {/* A browser's input does not take its own touches, which would then close the list. */}
        <View style={LoginStyles.lg_main_padding} onStartShouldSetResponder={() => true}>
          <FromDraft of={this.typed} pick={shownAccount}>
            {(account) => (
              <InputField
                {...field}
                leftIcon={ICONS.vq_uid}
                placeholder={t('page.Common_Inout_Account')}
                autoComplete="username"
                reg={INPUT_PATTERNS.email}
                defaultValue={account}
                right={<LanguageButton theme={theme} />}
                onFocus={() => this.search.start('')}
                onChangeText={this.changeAccount}
              />
            )}
          </FromDraft>
        </View>
        <View>
          <SavedAccountList
            theme={theme}
            accounts={selAccounts}
            onPick={this.pickAccount}
            onDelete={this.askToDelete}
          />
          <View style={LoginStyles.lg_main_pwd}>
            <FromDraft of={this.typed} pick={({password}) => password}>
              {({text, isFilledIn}) => (
                <InputField
                  {...field}
                  isSecure
                  isNotLimitPwd
                  leftIcon={ICONS.vq_pwd}
                  placeholder={t('page.Common_Input_Password')}
                  defaultValue={isFilledIn ? '' : text}
                  isFilledIn={isFilledIn}
                  onFocus={this.closeAccounts}
                  onChangeText={this.changePassword}
                  onSubmitEditing={this.signIn}
                />
              )}
            </FromDraft>
          </View>
          <LoginButtons
            theme={theme}
            isRemember={isRemember}
            onRemember={this.changeRemember}
            onForgot={this.openRecovery}
            onSignIn={this.signIn}
            onRegister={this.handleRegisterPre}
          />
        </View>
      </LoginFrame>
    );
  }
}
