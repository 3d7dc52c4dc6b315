import {StyleSheet, View} from 'react-native';
import {InputField} from '@/components/form/InputField';
import {NavBar} from '@/components/navBar/NavBar';
import {CommonStyles} from '@/core/look/commonStyles';
import {THEME_PALETTES} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import type {PageName} from '@/core/navigation/pages';
import {API_PATHS} from '@/core/network/apiPaths';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import {Channel} from '@/domain/oneTimeCode/codeRules';
import {createCodeMachine} from '@/domain/oneTimeCode/createCodeMachine';
import {t} from '@/i18n';
import {boundContacts} from '../binding/boundContacts';
import type {DeviceAttributes} from '../deviceAttributes';
import {PlainCodeRow, shortCodeAlert} from './PlainCodeRow';
import {plainCodeRules} from './plainCodeRules';

declare module '@/core/store/actions' {
  interface ActionShapes {
    APP_SAVE_DEVICE_NAME: {payload: string};
  }
}

type Params = {
  /** 0 is the phone, anything else the e-mail address. */
  type: number;
  /** Area code, dash and number. */
  PhoneNo?: string;
  Email?: string;
};

function codeOf(screen: DeviceBindCodeScreen, {type, ...contacts}: Params) {
  const rules = type === Channel.PHONE ? plainCodeRules(Channel.PHONE, 4) : plainCodeRules(Channel.EMAIL, 2);
  return createCodeMachine(screen, rules, {bound: boundContacts(contacts)});
}

/** @unused The forerunner of `bindDevice`. Its confirm looks no further than the code's length. */
export class DeviceBindCodeScreen extends BaseScreen<PageName, {params: Params}> {
  private readonly code: ReturnType<typeof createCodeMachine> = codeOf(this, this.props.params);

  bindDevice(body: DeviceAttributes, onBound: () => void) {
    const success = () => {
      this.props.dispatch({type: ACTION_TYPES.APP_SAVE_DEVICE_NAME, payload: body.DeviceName});
      onBound();
    };
    this.code.check({api: API_PATHS.API_BIND_DEVICE, body, success});
  }

  private confirm = () => {
    if (!this.code.canSubmit) this.alert.show(shortCodeAlert(this.props.theme));
  };

  render() {
    const {theme} = this.props;
    const {isPhone, state} = this.code;
    const color = THEME_PALETTES[theme].txtThemeColor;
    return (
      <View style={CommonStyles.container(theme)}>
        <NavBar
          theme={theme}
          title={t('page.Common_Account_Verify')}
          right={<Text style={[styles.confirm, {color}]}>{t('page.Common_Confirm')}</Text>}
          rightAction={this.confirm}
        />
        <View style={styles.rows}>
          <InputField
            theme={theme}
            isText
            title={t(isPhone ? 'page.Common_Phone' : 'page.Common_Email')}
            defaultValue={isPhone ? state.areaCode + state.phone : state.email}
          />
          <PlainCodeRow code={this.code} theme={theme} />
        </View>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  confirm: {paddingHorizontal: StyleConstants.designSpace_Big, fontSize: StyleConstants.textNormal},
  rows: {paddingHorizontal: StyleConstants.designSpace_Big},
});
