import {StyleSheet} from 'react-native';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {ICONS} from '@/core/look/icons';
import {THEME_PALETTES} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import {tell} from '@/core/overlay/alerts';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import {t} from '@/i18n';
import {BaseScanner} from './BaseScanner';
import {decodeReferrer, findPacketIssuer, verifyReferrer} from './referrerLookup';
import {readRegistrationText} from './scannedText';
import {ScannerView} from './ScannerView';

declare module '@/core/navigation/params' {
  interface RouteParams {
    registerScan: {AngPaoCode?: string};
  }
}

const PAUSE_AFTER_FAILURE_MS = 1500;

/** Finds the referrer of a new account in a user's own QR code, or in a red packet's. */
export class RegisterScanScreen extends BaseScanner<'registerScan'> {
  protected readonly albumPermission = 'photo';
  private readonly AngPaoCode = this.props.params.AngPaoCode ?? '';

  protected handleScanInfo(text: string) {
    const scanned = readRegistrationText(text);
    switch (scanned.kind) {
      case 'referrer':
        return void this.followReferrer(scanned.token);
      case 'redPacket':
        return void this.followPacket(scanned.code);
      case 'address':
        return this.openAddress(text);
      case 'unknown':
        return this.refuse();
    }
  }

  private async followReferrer(token: string) {
    const {dispatch} = this.props;
    const owner = await dispatch(decodeReferrer(token));
    if (!this.isOnTop()) return;
    const referrerInfo = owner && (await dispatch(verifyReferrer(owner, this.AngPaoCode)));
    if (!this.isOnTop()) return;
    if (referrerInfo === null) return this.refuse();
    if (!referrerInfo) return this.rearmAfter(PAUSE_AFTER_FAILURE_MS);
    this.leave(() => this.navReplace('register', {referrerInfo, AngPaoCode: this.AngPaoCode}));
  }

  private async followPacket(code: string) {
    const {dispatch} = this.props;
    const packet = await dispatch(findPacketIssuer(code));
    if (!this.isOnTop()) return;
    if (!packet) return this.refuse();
    if (!packet.UserData)
      return tell(this, {title: t('http.E100'), confirmAction: this.rearm, autoCloseAction: this.rearm});
    dispatch({type: ACTION_TYPES.APP_ANGPAO_CODE_UPDATE, payload: code});
    this.navReplace('register', {referrerInfo: packet.UserData, AngPaoCode: packet.AngPaoCode});
  }

  private typeReferrer = () => this.navReplace('referrerNo', {AngPaoCode: this.AngPaoCode});

  render() {
    const {theme} = this.props;
    const color = THEME_PALETTES[theme].barTintColor_01;
    return (
      <ScannerView {...this.scannerProps()}>
        <DebouncedTouchable onPress={this.typeReferrer} style={styles.manual}>
          <SvgIcon name={ICONS.vq_referrer} size={55} color={color} />
          <Text style={[styles.manualTitle, {color}]}>{t('page.Register_Tip_Account03')}</Text>
        </DebouncedTouchable>
      </ScannerView>
    );
  }
}

const styles = StyleSheet.create({
  manual: {alignItems: 'center', marginVertical: 'auto', padding: 10},
  manualTitle: {marginTop: 10, fontSize: StyleConstants.textNormal, textAlign: 'center'},
});
