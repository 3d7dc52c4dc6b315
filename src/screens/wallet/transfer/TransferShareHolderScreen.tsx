import {StyleSheet} from 'react-native';
import {Draft} from '@/components/form/Draft';
import {DraftButton} from '@/components/form/DraftButton';
import {InputField} from '@/components/form/InputField';
import {NoticeBar} from '@/components/notice/NoticeBar';
import {Page} from '@/components/page/Page';
import {INPUT_PATTERNS} from '@/core/config/patterns';
import {THEME_PALETTES} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {API_PATHS} from '@/core/network/apiPaths';
import {callWithOrderToken} from '@/core/network/orderToken';
import type {Payee} from '@/domain/wallet/walletParams';
import {t} from '@/i18n';
import {plainKeyboard} from '@/platform/views/keys';

/** @unused Leads to a transfer by the payee's UID. */
export class TransferShareHolderScreen extends BaseScreen<'transferShareHolder'> {
  private readonly uid = new Draft('');

  private checkTransferStatus = () =>
    this.props.dispatch(
      callWithOrderToken<(Payee & {IsAvailability?: boolean}) | null>({
        api: API_PATHS.API_CHECK_TRANSFER_STATUS,
        body: JSON.stringify({UserId: this.uid.value}),
        success: (payee) => payee?.IsAvailability && this.isOnTop() && this.navPush('transfer', payee),
      }),
    );

  render() {
    const {theme} = this.props;
    return (
      <Page theme={theme} title={t('page.Transfer')}>
        <NoticeBar theme={theme} detail={t('page.Transfer_Uid_Hint')} />
        <InputField
          theme={theme}
          title={t('page.Transfer_Payee01')}
          placeholder={t('page.Transfer_Uid_Hint')}
          keyboardType={plainKeyboard()}
          fixReg={INPUT_PATTERNS.spaceTrim}
          hasLine={false}
          style={[styles.field, {backgroundColor: THEME_PALETTES[theme].bgColor_01}]}
          onChangeText={(uid) => this.uid.set(uid)}
        />
        <DraftButton
          of={this.uid}
          isReady={Boolean}
          theme={theme}
          title={t('page.Common_Next')}
          style={styles.button}
          onPress={this.checkTransferStatus}
        />
      </Page>
    );
  }
}

const styles = StyleSheet.create({
  field: {height: 60, paddingHorizontal: StyleConstants.designSpace},
  button: {marginHorizontal: StyleConstants.designSpace, marginVertical: 40},
});
