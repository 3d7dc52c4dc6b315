import {StyleSheet, View} from 'react-native';
import {UNKNOWN} from '@/components/money/amountTexts';
import {ResultPage} from '@/components/page/ResultPage';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {shownLanguage, t, type LanguageCode} from '@/i18n';
import {Credentials, ShownOnceNotice} from '../creditParts';

const PASSWORD_LOST: Record<LanguageCode, string> = {
  en: "The password did not arrive. Reset it on the player's page.",
  zh: '未收到密码，请在玩家页面重置密码。',
  ms: 'Kata laluan tidak diterima. Tetapkan semula di halaman pemain.',
  th: 'ไม่ได้รับรหัสผ่าน โปรดรีเซ็ตที่หน้าของผู้เล่น',
  id: 'Kata sandi tidak diterima. Atur ulang di halaman pemain.',
  vi: 'Không nhận được mật khẩu. Hãy đặt lại tại trang của người chơi.',
};

/** Shows a new player's password, which is kept nowhere else. */
export class AddCreditPlayerSuccessScreen extends BaseScreen<'C_AddCreditPlayerSuccess'> {
  render() {
    const {theme, params} = this.props;
    const {UID = '', Pwd} = params.result;
    const notes = [t('page.C_AddCreditPlayer_Success'), Pwd ? '' : PASSWORD_LOST[shownLanguage()]];
    return (
      <ResultPage
        theme={theme}
        title={t('page.C_AddCreditPlayer')}
        header={!!Pwd && <ShownOnceNotice theme={theme} />}
        verdict={t('page.Common_Success')}
        notes={notes.filter(Boolean)}
        onDone={() => this.navPop()}
      >
        <View style={styles.credentials}>
          <Credentials theme={theme} uid={UID ?? ''} password={Pwd ?? UNKNOWN} />
        </View>
      </ResultPage>
    );
  }
}

const styles = StyleSheet.create({credentials: {marginTop: 50}});
