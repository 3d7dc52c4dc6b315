import {createRef} from 'react';
import {Image, StyleSheet, View, type ViewInstance} from 'react-native';
import {CapturedCard} from '@/components/images/CapturedCard';
import {Page} from '@/components/page/Page';
import {QrCode} from '@/components/qr/QrCode';
import {BrandAssets} from '@/core/look/brandAssets';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import type {PageName} from '@/core/navigation/pages';
import {joinAddress} from '@/core/network/addresses';
import type {RootState} from '@/core/store/state';
import {saveCard} from '@/domain/pictures/saveCard';
import {t} from '@/i18n';
import {appRecord} from '@/platform/appRecord';
import {showTips} from '../showTips';
import {GenerateType, getQrCode} from './qrCodeCalls';

declare module '@/core/navigation/params' {
  interface RouteParams {
    promoqr: {fromPage?: PageName};
  }
}

const CODE_SIZE = 200;

const select = ({user, app}: RootState) => ({
  PromoQRCode: user.PromoQRCode,
  logo: joinAddress(app.TransactionApi, `Avatar/${Number(user.AvatarId) || 1}.jpg`),
});

/** @unused A code that the platform makes for the user: to be paid by when opened from the wallet. */
export class PromoQrScreen extends BaseScreen<'promoqr', ReturnType<typeof select>> {
  static select = select;

  private readonly isPayment = this.props.params.fromPage === 'wallet';
  private readonly drawing = createRef<ViewInstance>();

  componentDidMount() {
    this.loadQRCode();
  }

  private loadQRCode = () =>
    this.props.dispatch(getQrCode(this.isPayment ? GenerateType.PAYMENT : GenerateType.PROMOTION));

  private saveToCamera = async () => {
    if (await saveCard(this.drawing.current)) this.props.dispatch(showTips('SaveSuccess'));
  };

  render() {
    const {theme, PromoQRCode, logo} = this.props;
    const title = t(this.isPayment ? 'page.Common_Code_Transfer' : 'page.Common_Code');
    return (
      <Page theme={theme} title={title} isPlain bodyStyle={MyInformationStyles.body}>
        <View style={MyInformationStyles.band}>
          <Image aria-hidden source={BrandAssets.getBrandCodeIcon(appRecord.name)} style={MyInformationStyles.mark} />
          <Image
            aria-hidden
            source={BrandAssets.getBrandLogoLocal(appRecord.name, true)}
            resizeMode="contain"
            style={MyInformationStyles.wordMark}
          />
        </View>
        <DebouncedTouchable onPress={() => void this.saveToCamera()} style={MyInformationStyles.myInformation_box}>
          <Text style={MyInformationStyles.save}>{t('page.Common_Code_Save')}</Text>
        </DebouncedTouchable>
        <DebouncedTouchable aria-label={title} onPress={this.loadQRCode} style={MyInformationStyles.box}>
          {!!PromoQRCode && (
            <CapturedCard ref={this.drawing}>
              <QrCode value={PromoQRCode} size={CODE_SIZE} logo={{uri: logo}} logoSize={40} />
            </CapturedCard>
          )}
        </DebouncedTouchable>
      </Page>
    );
  }
}

const MyInformationStyles = StyleSheet.create({
  body: {alignItems: 'center', paddingBottom: 150},
  band: {alignItems: 'center', gap: 15, paddingVertical: 30},
  mark: {width: 100, height: 100},
  wordMark: {width: 260, height: 70},
  myInformation_box: {paddingLeft: 20, backgroundColor: StyleConstants.whiteColor},
  save: {lineHeight: 30, textAlign: 'center', color: StyleConstants.darkColor},
  box: {width: CODE_SIZE, height: CODE_SIZE, backgroundColor: StyleConstants.fillColor},
});
