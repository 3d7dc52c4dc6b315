import {createRef, useSyncExternalStore} from 'react';
import {Image, View} from 'react-native';
import {Page} from '@/components/page/Page';
import {BrandAssets} from '@/core/look/brandAssets';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {ICONS} from '@/core/look/icons';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {PlatformStyleSheet} from '@/core/look/platformStyleSheet';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import {VersionLine} from '@/core/look/VersionLine';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {failureCode, type Failure} from '@/core/network/callApi';
import {tell} from '@/core/overlay/alerts';
import {AppUpdater, downloadUrlOf} from '@/core/updates/appUpdater';
import {UpdateDialog} from '@/core/updates/UpdateDialog';
import {UpdateStatus, UpdateType} from '@/core/updates/updateState';
import {AGREEMENTS, showAgreement} from '@/domain/agreement/showAgreement';
import {resultText, t} from '@/i18n';
import {appRecord} from '@/platform/appRecord';
import {UpdatePasswordKeypad, type UpdatePasswordKeypadHandle} from './UpdatePasswordKeypad';
import {doVersionCheck, doVersionInput, type NewVersion, type Release} from './versionCalls';

/** The keypad closes first. */
const OFFER_DELAY_MS = 700;

export class AboutScreen extends BaseScreen<'aboutMe', object, NewVersion> {
  state: NewVersion = {IsUpdate: UpdateType.NONE, AppVersion: appRecord.version};
  private readonly keypad = createRef<UpdatePasswordKeypadHandle>();
  private readonly appUpdater = new AppUpdater();

  private handleProtocolShow = () => showAgreement(this, AGREEMENTS.signedIn);

  /** @unused Looks for a version that a password releases. */
  handleVersionCheck() {
    this.props.dispatch(
      doVersionCheck((version) => {
        if (!version?.IsUpdate) return tell(this, {title: t('page.Update_No_Tip')});
        this.setState(version);
        this.keypad.current?.show();
      }),
    );
  }

  private handleCheckPassword = (password: string) => {
    const failCatch = (failure: Failure) => this.keypad.current?.setError(resultText(failureCode(failure)));
    this.props.dispatch(doVersionInput(this.state.AppVersion, password, {success: this.offer, failCatch}));
  };

  private offer = (release: Release | null) => {
    const downloadUrl = downloadUrlOf(release?.Config ?? {});
    if (!downloadUrl) return tell(this, {title: 'Config Error'});
    this.keypad.current?.hidden();
    this.after(OFFER_DELAY_MS, () => this.appUpdater.offer(this.state.IsUpdate, downloadUrl));
  };

  render() {
    const {theme} = this.props;
    return (
      <Page theme={theme} title={t('page.Common_About')} isPlain bodyStyle={AboutStyles.am_top}>
        <Image aria-hidden source={BrandAssets.getBrandLogoLocal(appRecord.name)} style={AboutStyles.am_logo} />
        <VersionLine style={AboutStyles.am_version(theme)} />
        <DebouncedTouchable onPress={this.handleProtocolShow} style={AboutStyles.am_btn}>
          <View style={AboutStyles.am_btn_line(theme)} />
          <View style={AboutStyles.am_btn_row}>
            <Text style={AboutStyles.am_btn_title(theme)}>{t('page.Common_Service_Agreement')}</Text>
            <SvgIcon name={ICONS.vq_next} size={12} color={THEME_PALETTES[theme].txtGrayColor} />
          </View>
          <View style={AboutStyles.am_btn_line(theme)} />
        </DebouncedTouchable>
        <UpdatePasswordKeypad
          ref={this.keypad}
          title={t('page.Update_Password')}
          subTitle={`Version ${this.state.AppVersion}`}
          amount={t('page.Update_Password_Tip')}
          callback={this.handleCheckPassword}
        />
        <Update theme={theme} updater={this.appUpdater} />
      </Page>
    );
  }
}

function Update({theme, updater}: {theme: ThemeKey; updater: AppUpdater}) {
  const update = useSyncExternalStore(updater.subscribe, updater.getState);
  if (update.status === UpdateStatus.NONE) return null;
  return (
    <UpdateDialog
      {...update}
      isCheck
      theme={theme}
      callback={() => void updater.install()}
      onSkip={updater.skipHotUpdate}
    />
  );
}

const AboutStyles = PlatformStyleSheet.create({
  am_top: {alignItems: 'center', paddingTop: 50},
  am_logo: {width: 220, height: 140},
  am_version: (theme: ThemeKey) => ({
    marginTop: 8,
    fontSize: StyleConstants.textSmall,
    color: THEME_PALETTES[theme].txtDarkColor,
  }),
  am_btn: {width: '80%', height: 55, marginTop: 70},
  am_btn_line: (theme: ThemeKey) => ({height: 1, backgroundColor: THEME_PALETTES[theme].lineColor_01}),
  am_btn_row: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 10,
  },
  am_btn_title: (theme: ThemeKey) => ({
    flexShrink: 1,
    fontSize: StyleConstants.textBig,
    color: THEME_PALETTES[theme].txtDarkColor,
  }),
});
