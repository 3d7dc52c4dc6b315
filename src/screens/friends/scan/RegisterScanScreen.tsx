import {StyleSheet} from 'react-native';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {ICONS} from '@/core/look/icons';
import {THEME_PALETTES} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {Toast} from '@/core/overlay/Toast';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import {t} from '@/i18n';
import {links} from '@/platform/device/links';
import {readAlbumCode} from './readAlbumCode';
import {decodeReferrer, findPacketIssuer, verifyReferrer} from './referrerLookup';
import {readRegistrationText} from './scannedText';
import {ScannerView} from './ScannerView';

declare module '@/core/navigation/params' {
  interface RouteParams {
    registerScan: {AngPaoCode?: string};
  }
}

const PAUSE_AFTER_FAILURE_MS = 1500;
/** The picture stands still for a moment, so that the user sees that the code was taken. */
const LEAVE_DELAY_MS = 200;

type State = {isStop: boolean};

/** Finds the referrer of a new account in a user's own QR code, or in a red packet's. */
export class RegisterScanScreen extends BaseScreen<'registerScan', object, State> {
  state: State = {isStop: false};

  private readonly AngPaoCode = this.props.params.AngPaoCode ?? '';
  /** The camera reads a code many times a second; only the first reading is taken. */
  private isScan = true;

  private rearm = () => {
    this.isScan = true;
  };

  private refuse() {
    Toast.showError({title: t('http.E100'), callback: this.rearm});
  }

  private handleRead = (text: string) => {
    if (this.isScan && text) this.getReferrerInfo(text);
  };

  private goPhotos = async () => {
    const text = await readAlbumCode();
    if (text !== undefined) this.getReferrerInfo(text);
  };

  private getReferrerInfo(text: string) {
    if (!this.isOnTop() || this.state.isStop) return;
    this.isScan = false;
    const scanned = readRegistrationText(text);
    switch (scanned.kind) {
      case 'referrer':
        return void this.followReferrer(scanned.token);
      case 'redPacket':
        return void this.followPacket(scanned.code);
      case 'address':
        return void links.open(text).then(this.rearm, this.rearm);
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
    if (!referrerInfo) return this.after(PAUSE_AFTER_FAILURE_MS, this.rearm);
    this.setState({isStop: true});
    this.after(LEAVE_DELAY_MS, () => {
      if (this.isOnTop()) this.navReplace('register', {referrerInfo, AngPaoCode: this.AngPaoCode});
    });
  }

  private async followPacket(code: string) {
    const {dispatch, theme} = this.props;
    const packet = await dispatch(findPacketIssuer(code));
    if (!this.isOnTop()) return;
    if (!packet) return this.refuse();
    if (!packet.UserData) {
      const closing = {confirmAction: this.rearm, autoCloseAction: this.rearm};
      return this.alert.show({theme, title: t('http.E100'), confirmTitle: t('page.Common_Confirm'), ...closing});
    }
    dispatch({type: ACTION_TYPES.APP_ANGPAO_CODE_UPDATE, payload: code});
    this.navReplace('register', {referrerInfo: packet.UserData, AngPaoCode: packet.AngPaoCode});
  }

  private typeReferrer = () => this.navReplace('referrerNo', {AngPaoCode: this.AngPaoCode});

  render() {
    const {theme} = this.props;
    const color = THEME_PALETTES[theme].barTintColor_01;
    return (
      <ScannerView
        theme={theme}
        isStopped={this.state.isStop}
        onRead={this.handleRead}
        onAlbum={() => void this.goPhotos()}
      >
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
