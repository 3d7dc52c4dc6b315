import {StyleSheet, View} from 'react-native';
import {Page} from '@/components/page/Page';
import {AppButton} from '@/core/look/AppButton';
import {StyleConstants} from '@/core/look/styleConstants';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {Toast} from '@/core/overlay/Toast';
import {t} from '@/i18n';
import {clipboard} from '@/platform/device/clipboard';
import {Credentials, ShownOnceNotice} from '../creditParts';

declare module '@/core/navigation/params' {
  interface RouteParams {
    C_ResetPassword: {uid: string; pwd: string};
  }
}

/** Success is told only once the clipboard has given it back: whoever relies on a failed copy has lost the password. */
async function copyPassword(password: string) {
  await clipboard.write('');
  await clipboard.write(password);
  if ((await clipboard.read()) === password) Toast.showSuccess({title: t('page.Common_Copy_Success')});
}

/** Shows a player's new password, which is kept nowhere else. */
export class CreditResetPasswordScreen extends BaseScreen<'C_ResetPassword'> {
  render() {
    const {theme, params} = this.props;
    return (
      <Page isPlain theme={theme} title={t('page.C_ResetPassword')} header={<ShownOnceNotice theme={theme} />}>
        <View style={styles.credentials}>
          <Credentials theme={theme} uid={params.uid} password={params.pwd} textStyle={styles.large} />
        </View>
        <AppButton
          theme={theme}
          title={t('page.Common_Copy')}
          onPress={() => void copyPassword(params.pwd)}
          style={styles.copy}
        />
      </Page>
    );
  }
}

const styles = StyleSheet.create({
  credentials: {marginTop: 108, marginBottom: 102},
  large: {fontSize: StyleConstants.textBig1},
  copy: {marginHorizontal: 95},
});
