import {StyleSheet} from 'react-native';
import {FLOW_TYPES} from '@/components/codes/flowTypes';
import {PIN_INPUT, PIN_RULES, SecretForm, type SecretRules} from '@/components/form/SecretForm';
import {Page} from '@/components/page/Page';
import {Validator} from '@/components/validation/validator';
import {APP_CONSTANTS} from '@/core/config/constants';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {THEME_PALETTES} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {Toast} from '@/core/overlay/Toast';
import {t} from '@/i18n';
import {doPinReplace} from './secretCalls';

const RULES: SecretRules = {
  ...PIN_RULES,
  fields: [
    {...PIN_INPUT, title: 'page.Pin_Old', placeholder: 'page.Common_Input_Pin02', maxLength: APP_CONSTANTS.PIN_LENGTH},
    {...PIN_INPUT, title: 'page.Pin_New', placeholder: 'page.Common_Input_Pin03'},
    {...PIN_INPUT, title: 'page.Pin_Confirm', placeholder: 'page.Common_Input_Pin04'},
  ],
  check: Validator.checkPinChange,
};

/** @unused Replaces the PIN by way of the old one. */
export class PinChangeScreen extends BaseScreen<'pinChange'> {
  private handlePinChange = (old: string, pin: string) => {
    const success = () => Toast.showSuccess({title: t('page.Pin_Change_Success'), callback: () => this.navBack()});
    this.props.dispatch(doPinReplace(old, pin, success));
  };

  private openReset = () => this.navPush('verifyCode', {type: FLOW_TYPES.PIN_FORGET});

  render() {
    const {theme} = this.props;
    return (
      <Page theme={theme} title={t('page.Pin_Change')}>
        <SecretForm theme={theme} rules={RULES} onSubmit={this.handlePinChange}>
          <DebouncedTouchable role="link" onPress={this.openReset} style={styles.forgotten}>
            <Text
              style={[styles.forgottenText, {color: THEME_PALETTES[theme].themeColor}]}
            >{`${t('page.Pin_Forget')}？`}</Text>
          </DebouncedTouchable>
        </SecretForm>
      </Page>
    );
  }
}

const styles = StyleSheet.create({
  forgotten: {alignSelf: 'flex-start', marginTop: 10, padding: StyleConstants.designSpace},
  forgottenText: {fontSize: StyleConstants.textNormal},
});
