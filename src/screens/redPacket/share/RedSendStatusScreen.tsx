import {StyleSheet, View} from 'react-native';
import {inFull} from '@/components/money/moneyFormat';
import {balanceName} from '@/components/transactions/balanceName';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import type {Amount, Sparse} from '@/core/store/userRecord';
import type {SharedAngPao} from '@/domain/redPacket/linkPackets';
import {joined, t} from '@/i18n';
import {useShrinkToFit} from '@/platform/views/useShrinkToFit';
import {PacketButton} from '../PacketButton';
import {PACKET_COLOURS} from '../packetColours';
import {isLucky} from '../packetKinds';
import {IS_SHORT_PHONE, PacketPage, SkinStage} from '../skin/PacketPage';
import {ClosedSkin, Greeting, OpenBadge, Owner, RoundButton, selectIssuer, type Issuer} from '../skin/skinParts';
import {STATUS_HEAD_HEIGHT, StatusSkinStyles} from '../skin/statusSkinStyles';
import {waysToShare} from './sharing';
import {ShortCodeDialog} from './ShortCodeDialog';

/** What was asked for, under what the server has answered. */
type IssuedAngPao = SharedAngPao &
  Sparse<{
    AngPaoType: number;
    /** Another name of `AngPaoType`. */
    Type: number;
    BalanceType: number;
    Currency: string;
    TotalAmount: Amount;
    SingleAmount: Amount;
    Number: string | number;
  }>;

declare module '@/core/navigation/params' {
  interface RouteParams {
    redSendStatus: IssuedAngPao;
  }
}

/** A packet that has just been issued, and the ways to share it. */
export class RedSendStatusScreen extends BaseScreen<'redSendStatus', Issuer, {shownCode?: string}> {
  static select = selectIssuer;
  state: {shownCode?: string} = {};

  render() {
    const {theme, params, NickName, AvatarId, AvatarImg} = this.props;
    const ways = waysToShare(this, params, () => this.setState({shownCode: params.Code ?? ''}));
    return (
      <PacketPage theme={theme} title={t('page.RedBag_Send')} hasBack={false}>
        <SkinStage style={styles.stage}>
          <ClosedSkin style={StatusSkinStyles.skin}>
            <Greeting text={params.BlessingWords} height={STATUS_HEAD_HEIGHT} />
            <OpenBadge style={StatusSkinStyles.open} fontSize={27} />
            <AmountPanel {...params} />
            <Owner isRow size={32} packet={{NickName, AvatarId, AvatarImg}} style={StatusSkinStyles.bottom} />
          </ClosedSkin>
          <Text style={styles.shareTo}>{t('page.Red_Share_To')}</Text>
          <View style={styles.ways}>
            {ways.map((way) => (
              <RoundButton key={way.title} {...way} style={styles.way} />
            ))}
          </View>
          <PacketButton title={t('page.Common_Done')} style={styles.done} onPress={() => this.navBack()} />
        </SkinStage>
        <ShortCodeDialog
          theme={theme}
          code={this.state.shownCode}
          confirmAction={() => this.setState({shownCode: undefined})}
        />
      </PacketPage>
    );
  }
}

function AmountPanel({
  AngPaoType,
  Type,
  BalanceType,
  Currency,
  TotalAmount,
  SingleAmount,
  Number: count,
}: IssuedAngPao) {
  const isTotal = isLucky(AngPaoType ?? Type);
  const amount = `${Currency ?? ''} ${inFull(isTotal ? TotalAmount : SingleAmount, Currency)}`;
  return (
    <View style={StatusSkinStyles.panel}>
      <Text numberOfLines={1} style={styles.panelTitle}>
        {`${t(isTotal ? 'page.Wallet_Amount_Total' : 'page.Common_Amount_One')}(${balanceName(BalanceType)})`}
      </Text>
      <Text {...useShrinkToFit(amount, 0.5)} style={styles.amount}>
        {amount}
        {!isTotal && <Text style={styles.count}>{`/${joined(count ?? '', t('page.RedBag_A'))}`}</Text>}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  stage: {paddingTop: 10, paddingBottom: 80},
  panelTitle: {fontSize: StyleConstants.textSmaller, color: StyleConstants.whiteColor},
  amount: {maxWidth: '100%', marginTop: 4, fontSize: 20, color: StyleConstants.whiteColor, textAlign: 'center'},
  count: {fontSize: StyleConstants.textSmaller, color: 'rgba(255,255,255,0.6)'},
  shareTo: {marginTop: IS_SHORT_PHONE ? 4 : 50, fontSize: StyleConstants.textNormal, color: PACKET_COLOURS.dark},
  ways: {width: DeviceInfo.deviceWidth - 90, marginTop: 14, flexDirection: 'row', justifyContent: 'space-between'},
  way: {width: '32%'},
  done: {width: DeviceInfo.deviceWidth - 60, marginTop: 20},
});
