import {Image, StyleSheet} from 'react-native';
import {Page} from '@/components/page/Page';
import {AppButton} from '@/core/look/AppButton';
import {IMAGES} from '@/core/look/images';
import {Text} from '@/core/look/Text';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {t} from '@/i18n';
import {RealNameStyles} from './realNameStyles';

declare module '@/core/navigation/params' {
  interface RouteParams {
    realNameFail: {Reason?: string};
  }
}

/** @unused Says why a verification has failed, and leads to another. */
export class RealNameFailScreen extends BaseScreen<'realNameFail'> {
  render() {
    const {theme, params} = this.props;
    const {rn_status, rn_status_txt, rn_text, rn_label} = RealNameStyles;
    return (
      <Page theme={theme} title={t('page.Real_Name_Verification')} isPlain bodyStyle={rn_status}>
        <Image aria-hidden source={IMAGES.vq_status_fail} style={styles.icon} />
        <Text style={rn_text(theme)}>{t('page.Real_Name_Fail')}</Text>
        <Text style={[rn_label(theme), rn_status_txt]}>{`${t('page.Common_Fail_Reason')}:${params.Reason ?? ''}`}</Text>
        <AppButton
          theme={theme}
          title={t('page.Common_Confirm')}
          onPress={() => this.navPush('realNameMethod')}
          style={styles.button}
        />
      </Page>
    );
  }
}

const styles = StyleSheet.create({
  icon: {width: 80, height: 80},
  button: {alignSelf: 'stretch', marginTop: 40, marginHorizontal: 5},
});
