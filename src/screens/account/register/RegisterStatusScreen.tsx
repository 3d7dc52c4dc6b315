import {Image} from 'expo-image';
import {ScrollView, StyleSheet, View} from 'react-native';
import {NavBar} from '@/components/navBar/NavBar';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {AppButton} from '@/core/look/AppButton';
import {CommonStyles} from '@/core/look/commonStyles';
import {IMAGES} from '@/core/look/images';
import {THEME_PALETTES} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {fillText, t} from '@/i18n';
import {signInNewAccount} from './registerCalls';

const SUCCESS_GREEN = 'rgb(0, 190, 43)';

/** Says how the registration went. Its button signs the new account in. */
export class RegisterStatusScreen extends BaseScreen<'registerStatus'> {
  /** The loading overlay does not cover the storing before the request. */
  private isFinishing = false;

  private handleFinish = async () => {
    const {params, dispatch} = this.props;
    if (!params.uid || !params.result) return this.navReset('login', {uid: ''});
    if (this.isFinishing) return;
    this.isFinishing = true;
    await dispatch(signInNewAccount(params.result, params));
    this.isFinishing = false;
  };

  render() {
    const {theme, params} = this.props;
    const {uid} = params;
    const {txtRedColor, txtDarkColor} = THEME_PALETTES[theme];
    return (
      <View style={CommonStyles.fill_container(theme)}>
        <NavBar theme={theme} title={t('page.Register_New')} left />
        <ScrollView contentContainerStyle={styles.body}>
          <Image source={uid ? IMAGES.vq_transfer_success : IMAGES.vq_transfer_fail} style={styles.picture} />
          <Text role="heading" style={[styles.title, {color: uid ? SUCCESS_GREEN : txtRedColor}]}>
            {t(uid ? 'page.Register_Success' : 'page.Register_Fail')}
          </Text>
          {!!uid && (
            <Text style={[styles.tip, {color: txtDarkColor}]}>
              {fillText(t('page.Register_New_Tip'), {MEMBER_NAME: ` (${uid}) `})}
            </Text>
          )}
          <AppButton
            theme={theme}
            title={t('page.Common_Done')}
            onPress={() => void this.handleFinish()}
            style={styles.done}
          />
        </ScrollView>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  body: {paddingHorizontal: StyleConstants.designSpace, paddingBottom: 20},
  picture: {alignSelf: 'center', width: 110, height: 110, marginTop: DeviceInfo.isPad ? 200 : 100},
  title: {marginTop: 40, fontSize: StyleConstants.textBigger, textAlign: 'center'},
  tip: {marginTop: 15, fontSize: StyleConstants.textNormal, textAlign: 'center'},
  done: {marginTop: DeviceInfo.isPad ? 80 : 40},
});
