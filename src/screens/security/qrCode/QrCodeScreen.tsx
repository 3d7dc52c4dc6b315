import {createRef} from 'react';
import {Image, StyleSheet, View, type ViewInstance} from 'react-native';
import {copyText} from '@/components/clipboard/copyText';
import {CapturedCard} from '@/components/images/CapturedCard';
import {RetryList} from '@/components/lists/RetryList';
import {NavBar} from '@/components/navBar/NavBar';
import {PageScroller} from '@/components/page/PageScroller';
import {BadgedAvatar} from '@/components/people/BadgedAvatar';
import {QrCardStyles} from '@/components/qr/qrCardStyles';
import {QrCode} from '@/components/qr/QrCode';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {AvatarSource} from '@/core/look/avatarSource';
import {CommonStyles} from '@/core/look/commonStyles';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {ICONS} from '@/core/look/icons';
import {IMAGES} from '@/core/look/images';
import {THEME_PALETTES} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import type {RootState} from '@/core/store/state';
import {openScanner} from '@/domain/friends/openScanner';
import {askAndSaveCard} from '@/domain/pictures/saveCard';
import {withAccount} from '@/domain/user/accountCalls';
import {t, type TextKey} from '@/i18n';
import {handlePromoteUrlGet} from './qrCodeCalls';

const SIZES = DeviceInfo.isPad
  ? {square: 450, code: 440, logo: 100, icon: 35}
  : {square: 256, code: 246, logo: 50, icon: 28};

const select = ({user: {NickName, AvatarId, AvatarImg, SignatureInfo, PromoteUrl, ShortLink}}: RootState) => ({
  NickName,
  AvatarId,
  AvatarImg,
  SignatureInfo,
  PromoteUrl,
  ShortLink,
});

/** The code that others scan to find, add or pay the user. */
export class QrCodeScreen extends BaseScreen<'qrcode', ReturnType<typeof select>, {wasAsked: boolean}> {
  static select = select;

  state = {wasAsked: false};

  private readonly square = createRef<ViewInstance>();

  componentDidMount() {
    this.readCode();
  }

  private readonly readCode = () => {
    this.setState({wasAsked: false});
    this.props.dispatch(handlePromoteUrlGet(() => this.setState({wasAsked: true})));
  };

  private handleCodeSave = () => askAndSaveCard(this, this.square.current);

  private handleScanAuth = () => openScanner(this, {isTransfer: true});

  private handleRedBagSend = () => withAccount(this, () => this.navPush('redSend'));

  private handleCopyLink = () => void copyText(this.props.ShortLink);

  private renderCard() {
    const {theme, NickName, AvatarId, AvatarImg, SignatureInfo, PromoteUrl} = this.props;
    return (
      <View style={QrCardStyles.qc(theme)}>
        <View style={StyleSheet.absoluteFill}>
          <Image aria-hidden source={IMAGES.vq_bg_white} resizeMode="stretch" style={styles.ground} />
        </View>
        <View style={QrCardStyles.qc_head}>
          <BadgedAvatar avatarId={AvatarId} avatarImg={AvatarImg} size={QrCardStyles.qc_icon.width} />
          <View style={QrCardStyles.qc_head_content}>
            <Text numberOfLines={1} style={QrCardStyles.qc_name(theme)}>
              {NickName}
            </Text>
            {!!SignatureInfo && (
              <Text numberOfLines={2} style={QrCardStyles.qc_mark(theme)}>
                {SignatureInfo}
              </Text>
            )}
          </View>
        </View>
        <View style={QrCardStyles.qc_code}>
          <CapturedCard ref={this.square} style={styles.square}>
            <QrCode
              value={PromoteUrl}
              size={SIZES.code}
              logo={AvatarSource.showAvatar(AvatarId, AvatarImg)}
              logoSize={SIZES.logo}
              logoRadius={SIZES.logo / 2}
            />
          </CapturedCard>
        </View>
      </View>
    );
  }

  private renderAction(icon: string, label: TextKey, onPress: () => void) {
    const {theme} = this.props;
    return (
      <DebouncedTouchable onPress={onPress} style={QrCardStyles.qc_item}>
        <View style={QrCardStyles.qc_item_func(theme)}>
          <SvgIcon name={icon} size={SIZES.icon} color={THEME_PALETTES[theme].themeColor} />
        </View>
        <Text style={[QrCardStyles.qc_item_txt(theme), styles.label]}>{t(label)}</Text>
      </DebouncedTouchable>
    );
  }

  render() {
    const {theme, PromoteUrl, ShortLink} = this.props;
    return (
      <PageScroller style={CommonStyles.fill_container(theme)} contentContainerStyle={styles.page}>
        <NavBar theme={theme} title={t('page.Common_Code')} style={QrCardStyles.nav} />
        {!PromoteUrl && this.state.wasAsked && <RetryList theme={theme} onRetry={this.readCode} />}
        {!!PromoteUrl && (
          <>
            {this.renderCard()}
            <View style={QrCardStyles.qc_row()}>
              {this.renderAction(ICONS.vq_func_image, 'page.Common_Code_Save', this.handleCodeSave)}
              {this.renderAction(ICONS.vq_nav_scan, 'page.Common_Code_Transfer', this.handleScanAuth)}
              {this.renderAction(ICONS.vq_redbag, 'page.RedBag', this.handleRedBagSend)}
              {!!ShortLink && this.renderAction(ICONS.vq_copy, 'page.Common_Copy_Line', this.handleCopyLink)}
            </View>
          </>
        )}
      </PageScroller>
    );
  }
}

const styles = StyleSheet.create({
  page: {flexGrow: 1},
  ground: {width: '100%', height: '100%'},
  square: {
    width: SIZES.square,
    height: SIZES.square,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: StyleConstants.whiteColor,
  },
  // A word may be wider than its button on a narrow screen.
  label: {width: QrCardStyles.qc_item.width + 14},
});
