import {PIN_INPUT, PIN_RULES, SecretForm, type SecretRules} from '@/components/form/SecretForm';
import {Page} from '@/components/page/Page';
import {Validator} from '@/components/validation/validator';
import {APP_CONSTANTS} from '@/core/config/constants';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {Toast} from '@/core/overlay/Toast';
import {doPinSet} from '@/domain/payment/PinStep';
import {t} from '@/i18n';
import {doPinReset} from './secretCalls';

declare module '@/core/navigation/params' {
  interface RouteParams {
    /** With a code that has passed the check it replaces a forgotten PIN; without, it sets the first. */
    pinSetting: {smsCode?: string};
  }
}

const INPUT = {...PIN_INPUT, maxLength: APP_CONSTANTS.PIN_LENGTH};

const RULES: SecretRules = {
  ...PIN_RULES,
  fields: [
    {...INPUT, title: 'page.Pin_Password', placeholder: 'page.Common_Input_Pin'},
    {...INPUT, title: 'page.Pin_Confirm', placeholder: 'page.Common_Input_Pin01'},
  ],
  check: Validator.checkPin,
};

/** @unused */
export class PinSettingScreen extends BaseScreen<'pinSetting'> {
  private handlePinSet = (pin: string) => {
    const {dispatch, params} = this.props;
    const success = () => Toast.showSuccess({title: t('page.Pin_Set_Success'), callback: () => this.navBack()});
    if (params.smsCode) dispatch(doPinReset(pin, params.smsCode, success));
    else dispatch(doPinSet(this, pin, success));
  };

  render() {
    const {theme, params} = this.props;
    return (
      <Page theme={theme} title={t(params.smsCode ? 'page.Pin_Forget' : 'page.Pin_Set')}>
        <SecretForm theme={theme} rules={RULES} onSubmit={this.handlePinSet} />
      </Page>
    );
  }
}
