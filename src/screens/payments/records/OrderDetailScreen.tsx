import {StyleSheet, View} from 'react-native';
import {ImageWithPlaceholder} from '@/components/images/ImageWithPlaceholder';
import {Page} from '@/components/page/Page';
import {InfoCell} from '@/components/rows/InfoCell';
import {sameCode} from '@/components/transactions/codeTable';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {IMAGES} from '@/core/look/images';
import {THEME_PALETTES} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import type {RootState} from '@/core/store/state';
import {t} from '@/i18n';
import {FAILED, plainRowsOf} from './plainOrderRows';

const select = ({app, user}: RootState) => ({TransactionApi: app.TransactionApi, Currency: user.Currency});

/** @unused An order as a plain list of facts. */
export class OrderDetailScreen extends BaseScreen<'orderDetail', ReturnType<typeof select>> {
  static select = select;

  render() {
    const {theme, params: order, TransactionApi, Currency} = this.props;
    const {txtGrayColor, txtDarkColor, lineColor_01} = THEME_PALETTES[theme];
    const title = [OrderDetailStyles.title, {color: txtGrayColor}];
    const text = [OrderDetailStyles.text, {color: txtDarkColor}];
    const underlined = {borderBottomWidth: 1, borderColor: lineColor_01};
    return (
      <Page theme={theme} title={t('page.Order_Detail')} isPlain>
        <View style={[OrderDetailStyles.header, underlined]}>
          <Text style={text}>{order.TransactionFlowNumber}</Text>
        </View>
        {plainRowsOf(order, Currency).map(([label, detail]) => (
          <InfoCell key={label} theme={theme} title={t(label)} titleStyle={title} detail={detail ?? ''} />
        ))}
        {sameCode(order.Status, FAILED) && !!order.FailReason && (
          <View style={[OrderDetailStyles.block, underlined]}>
            <Text style={title}>{t('page.Common_Fail_Reason')}</Text>
            <Text style={text}>{order.FailReason}</Text>
          </View>
        )}
        {!!order.TransactionVoucher && (
          <View style={OrderDetailStyles.block}>
            <Text style={title}>{t('page.Common_Proof01')}</Text>
            <ImageWithPlaceholder
              source={{uri: `${TransactionApi}${order.TransactionVoucher}`}}
              placeIcon={IMAGES.vq_image_default}
              label={t('page.Common_Proof01')}
              style={OrderDetailStyles.picture}
            />
          </View>
        )}
      </Page>
    );
  }
}

const OrderDetailStyles = StyleSheet.create({
  header: {height: 50, alignItems: 'center', justifyContent: 'center'},
  title: {width: 120, flexShrink: 0, marginRight: StyleConstants.designSpace, fontSize: StyleConstants.textBig},
  text: {flexShrink: 1, minWidth: 0, fontSize: StyleConstants.textBig},
  block: {flexDirection: 'row', paddingVertical: 16, paddingHorizontal: StyleConstants.designSpace},
  picture: {width: DeviceInfo.deviceWidth - 165, aspectRatio: 1},
});
