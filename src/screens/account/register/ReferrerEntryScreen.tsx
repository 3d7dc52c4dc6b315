import {Keyboard, StyleSheet} from 'react-native';
import {Draft} from '@/components/form/Draft';
import {DraftButton} from '@/components/form/DraftButton';
import {InputField} from '@/components/form/InputField';
import {NoticeBar} from '@/components/notice/NoticeBar';
import {withCamera} from '@/components/permissions/permissionGate';
import {INPUT_PATTERNS} from '@/core/config/patterns';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {ICONS} from '@/core/look/icons';
import {THEME_PALETTES} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {pushRoute} from '@/core/navigation/navActions';
import {Toast} from '@/core/overlay/Toast';
import {findReferrer, type ReferrerRecord} from '@/domain/referrer/referrerCalls';
import {t} from '@/i18n';
import {AccountPage} from '../AccountPage';
import {LanguageButton} from '../LanguageButton';
import {CAMERA_TEXTS} from './registerRules';

/** Names the referrer of a new account by UID or e-mail address. */
export class ReferrerEntryScreen extends BaseScreen<'referrerNo'> {
  private readonly referrerId = new Draft('');
  private readonly AngPaoCode = this.props.params.AngPaoCode ?? '';
  private isAsking = false;

  private handleGetInfo = () => {
    const referrerId = this.referrerId.value;
    if (!referrerId || this.isAsking) return;
    Keyboard.dismiss();
    this.isAsking = true;
    const done = () => (this.isAsking = false);
    this.props.dispatch(findReferrer(referrerId, this.AngPaoCode, {success: this.openForm, done}));
  };

  private openForm = (referrerInfo: ReferrerRecord | null) => {
    if (!this.isOnTop()) return;
    if (!referrerInfo) return Toast.showError({title: t('http.E107')});
    // Not `navPush`, whose filter for double taps would drop a quick answer.
    this.props.dispatch(pushRoute('register', {referrerInfo, AngPaoCode: this.AngPaoCode}));
  };

  private scan = () =>
    withCamera(this, () => this.navReplace('registerScan', {AngPaoCode: this.AngPaoCode}), CAMERA_TEXTS);

  render() {
    const {theme} = this.props;
    const palette = THEME_PALETTES[theme];
    return (
      <AccountPage theme={theme} title={t('page.Register_New')} right={<LanguageButton theme={theme} isInBar />}>
        <NoticeBar theme={theme} detail={t('page.Register_Tip_Account01')} />
        <InputField
          theme={theme}
          title={t('page.Common_Referrer')}
          placeholder={t('page.Register_Tip_Account02')}
          keyboardType="email-address"
          reg={INPUT_PATTERNS.email}
          hasLine={false}
          onChangeText={(text) => this.referrerId.set(text)}
          onSubmitEditing={this.handleGetInfo}
          style={[styles.field, {backgroundColor: palette.bgColor_01}]}
          right={
            <DebouncedTouchable aria-label={t('page.Common_Scan_Code')} onPress={this.scan} style={styles.scan}>
              <SvgIcon name={ICONS.vq_nav_scan} size={24} color={palette.txtDarkColor} />
            </DebouncedTouchable>
          }
        />
        <DraftButton
          of={this.referrerId}
          isReady={Boolean}
          theme={theme}
          title={t('page.Common_Next')}
          onPress={this.handleGetInfo}
          style={styles.next}
        />
      </AccountPage>
    );
  }
}

const styles = StyleSheet.create({
  field: {paddingLeft: StyleConstants.designSpace},
  scan: {alignSelf: 'stretch', justifyContent: 'center', paddingHorizontal: StyleConstants.designSpace},
  next: {marginTop: 40, marginHorizontal: StyleConstants.designSpace},
});
