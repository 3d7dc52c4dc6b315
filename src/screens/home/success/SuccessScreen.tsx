import {Image, StyleSheet, View} from 'react-native';
import {NavBar} from '@/components/navBar/NavBar';
import {AppButton} from '@/core/look/AppButton';
import {CommonStyles} from '@/core/look/commonStyles';
import {IMAGES} from '@/core/look/images';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {handleContactsRefresh} from '@/domain/friends/contactsSync';
import {doUserInfoGet} from '@/domain/user/accountCalls';
import {appRecord} from '@/platform/appRecord';
import {BindStepsBar, BindType} from './BindStepsBar';
import {doneRule, successMessage, type FromPage, type Way} from './successRules';
import {SuccessStyles} from './successStyles';
import {successText} from './successText';

declare module '@/core/navigation/params' {
  interface RouteParams {
    status: {fromPage: FromPage; SmsCode?: string};
  }
}

const STEP_BARS: Partial<Record<FromPage, number>> = {
  PHONE_CHANGE_MY_INFORMATION: BindType.phone,
  EMAIL_CHANGE_MY_INFORMATION: BindType.email,
};

/** @unused A general result page. */
export class SuccessScreen extends BaseScreen<'status'> {
  private handleDone = () => {
    const {dispatch, params} = this.props;
    const rule = doneRule(params.fromPage);
    if (rule.syncsContacts) dispatch(handleContactsRefresh());
    if (!rule.reloads) return this.leave(rule);
    dispatch(
      doUserInfoGet(() => {
        if (this.isOnTop()) this.leave(rule);
      }),
    );
  };

  private leave(way: Way) {
    switch (way.step) {
      case 'back':
        return this.navBack(way.to);
      case 'resetToLogin':
        return this.navReset('login');
      case 'jumpToMy':
        return this.navJump('my');
      case 'toTop':
        return this.navToTop();
    }
  }

  render() {
    const {theme, params} = this.props;
    const bindType = STEP_BARS[params.fromPage];
    const hasSteps = bindType !== undefined;
    return (
      <View style={CommonStyles.container(theme)}>
        <NavBar theme={theme} title={successText('page.Success')} />
        <View style={[CommonStyles.center, hasSteps && styles.fromTop]}>
          {hasSteps && <BindStepsBar Number={3} type={bindType} ColorValue={StyleConstants.themeColor} />}
          <Image aria-hidden source={IMAGES.vq_status_success} style={styles.done} />
          <View style={SuccessStyles.status_content}>
            <Text style={SuccessStyles.status_tip}>{successText(successMessage(params.fromPage))}</Text>
          </View>
          <AppButton
            theme={theme}
            title={successText('page.Done')}
            onPress={this.handleDone}
            style={SuccessStyles.status_btn}
          />
        </View>
        <View style={CommonStyles.bottomCenter}>
          <Text style={CommonStyles.version_tip(theme)}>{`Version ${appRecord.version}`}</Text>
        </View>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  fromTop: {justifyContent: 'flex-start'},
  done: {width: 120, height: 120},
});
