import {StyleSheet, View} from 'react-native';
import {ResultPage} from '@/components/page/ResultPage';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {t} from '@/i18n';
import {Credentials, ShownOnceNotice} from '../creditParts';

/** Shows a new player's password, which is kept nowhere else. */
export class AddCreditPlayerSuccessScreen extends BaseScreen<'C_AddCreditPlayerSuccess'> {
  render() {
    const {theme, params} = this.props;
    return (
      <ResultPage
        theme={theme}
        title={t('page.C_AddCreditPlayer')}
        header={<ShownOnceNotice theme={theme} />}
        verdict={t('page.Common_Success')}
        notes={[t('page.C_AddCreditPlayer_Success')]}
        onDone={() => this.navPop()}
      >
        <View style={styles.credentials}>
          <Credentials theme={theme} uid={params.result.UID ?? ''} password={params.result.Pwd ?? ''} />
        </View>
      </ResultPage>
    );
  }
}

const styles = StyleSheet.create({credentials: {marginTop: 50}});
