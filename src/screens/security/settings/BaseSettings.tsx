import {createRef, type ReactNode} from 'react';
import {Page} from '@/components/page/Page';
import {PinKeypadSheet} from '@/components/pin/PinKeypadSheet';
import {SettingRow, type SettingRowProps} from '@/components/rows/SettingRow';
import {LanguageSheet, type LanguageSheetHandle} from '@/components/sheets/LanguageSheet';
import {ChatStore} from '@/core/chat/chatStore';
import {LanguageList, type LanguageEntry} from '@/core/language/languageList';
import {applyLanguage} from '@/core/language/startLanguage';
import {AppButton} from '@/core/look/AppButton';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {ask} from '@/core/overlay/alerts';
import {Toast} from '@/core/overlay/Toast';
import {doLogout} from '@/core/session/doLogout';
import type {LoginParams} from '@/core/session/loginParams';
import type {LoginRecord} from '@/core/storage/appStorage';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import {openPinReset} from '@/domain/oneTimeCode/codeContact';
import {PinStep} from '@/domain/payment/PinStep';
import {withAccount} from '@/domain/user/accountCalls';
import {t, Translator, type TextKey} from '@/i18n';
import {reportError} from '@/platform/services/crashReports';
import {doLanguageChange} from './settingCalls';
import {GROUP_GAP, SettingStyles} from './settingStyles';

type State = {
  /** The language that the platform is being told of. Once it has answered, the app's own shows again. */
  chosen?: LanguageEntry;
};

/** What the settings of cash and credit users share: everything from the language row down. */
export abstract class BaseSettings<Name extends 'setting' | 'C_Setting', StoreProps extends object> extends BaseScreen<
  Name,
  StoreProps,
  State
> {
  state: State = {};
  private readonly pin: PinStep = new PinStep(this);
  private readonly settingLanguage = createRef<LanguageSheetHandle>();

  /** The rows above the language row. */
  protected abstract renderOwnRows(): ReactNode;
  protected abstract openDevices(): void;
  /** What the sign-in screen is filled in with after a logout. */
  protected abstract loginParams(record: LoginRecord): LoginParams;

  componentDidMount() {
    this.dropWithdrawnLanguage().catch(reportError);
  }

  protected get language() {
    return this.state.chosen ?? LanguageList.getDefaultLanConfigWithKey(Translator.locale);
  }

  private async dropWithdrawnLanguage() {
    const stored = await this.settingLanguage.current?.getLanguage();
    if (stored && !LanguageList.checkIsContain(stored.key))
      this.props.dispatch(applyLanguage(LanguageList.getDefualtLanConfig().key));
  }

  private changeLanguage = (chosen: LanguageEntry) => {
    this.setState({chosen});
    this.props.dispatch(doLanguageChange(chosen.key, () => this.setState({chosen: undefined})));
  };

  private askToClear = () =>
    ask(this, t('page.Storage_Clear_Tip'), () => {
      if (!ChatStore.deleteContacts(this.readState().user.Code)) return Toast.showError({title: t('page.Common_Fail')});
      this.props.dispatch({type: ACTION_TYPES.APP_CHAT_CLEAR});
      Toast.showSuccess({title: t('page.Common_Success')});
    });

  private askToLogOut = () =>
    ask(this, t('page.Setting_Logout_Tip'), () => {
      void this.props.dispatch(doLogout({loginParams: (record) => (record ? this.loginParams(record) : {})}));
    });

  protected changePin = () => {
    if (!this.readState().user.IsSettingServicePassWord) this.pin.choose();
    else openPinReset(this);
  };

  protected openContacts = () => withAccount(this, () => this.navPush('bindChange'));

  protected row(title: TextKey, callback: () => void, look?: Pick<SettingRowProps, 'top' | 'hasLine' | 'detail'>) {
    return <SettingRow theme={this.props.theme} title={t(title)} callback={callback} {...look} />;
  }

  render() {
    const {theme} = this.props;
    return (
      <Page theme={theme} title={t('page.Common_Setting')} bodyStyle={SettingStyles.st_body}>
        {this.renderOwnRows()}
        {this.row('page.Common_Language', () => this.settingLanguage.current?.show(), {
          top: GROUP_GAP,
          detail: this.language.title,
        })}
        {this.row('page.Common_Device_Auth', () => this.openDevices())}
        {this.row('page.Common_Storage_Clear', this.askToClear)}
        {this.row('page.Common_About', () => this.navPush('aboutMe'), {hasLine: false})}
        <AppButton
          theme={theme}
          title={t('page.Login_Change')}
          onPress={() => this.navPush('accountChange')}
          style={SettingStyles.st_btn(theme)}
          titleStyle={SettingStyles.st_switch_txt(theme)}
        />
        <AppButton
          theme={theme}
          title={t('page.Logout')}
          onPress={this.askToLogOut}
          style={SettingStyles.st_btn(theme)}
          titleStyle={SettingStyles.st_logout_txt(theme)}
        />
        <LanguageSheet ref={this.settingLanguage} theme={theme} callback={this.changeLanguage} />
        <PinKeypadSheet {...this.pin.keypad} title={t('page.Pin_Password')} />
      </Page>
    );
  }
}
