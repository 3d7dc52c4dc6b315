import {StyleSheet, View} from 'react-native';
import {UNKNOWN} from '@/components/money/amountTexts';
import {ResultPage} from '@/components/page/ResultPage';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {ownText, t} from '@/i18n';
import {Credentials, ShownOnceNotice} from '../creditParts';

/** Shows a new player's password, which is kept nowhere else. */
export class AddCreditPlayerSuccessScreen extends BaseScreen<'C_AddCreditPlayerSuccess'> {
  render() {
    const {theme, params} = this.props;
    const {UID = '', Pwd} = params.result;
    const notes = [t('page.C_AddCreditPlayer_Success'), Pwd ? '' : ownText('passwordLost')];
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
