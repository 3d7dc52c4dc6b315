import {StyleSheet} from 'react-native';
import {Page} from '@/components/page/Page';
import type {AngPaoInfo} from '@/components/redPacket/angPaoInfo';
import {AngPaoOpenedModal} from '@/components/redPacket/AngPaoOpenedModal';
import {addsCredit} from '@/components/transactions/records';
import {TransactionType} from '@/components/transactions/transactionTypes';
import {AppButton} from '@/core/look/AppButton';
import {StyleConstants} from '@/core/look/styleConstants';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import type {PageName} from '@/core/navigation/pages';
import type {RootState} from '@/core/store/state';
import {openOrder, type OrderRoute} from '@/domain/orders/orderRouting';
import {doAngPaoDetailGet, openAngPaoDetail} from '@/domain/redPacket/angPaoDetail';
import {t, type TextKey} from '@/i18n';
import {AutoWidthImage, DetailRow, NumberAndTime, SeeMoreToggle} from './detailParts';
import {
  describeRecord,
  isOfType,
  orderQueryOf,
  redPacketOf,
  timeOf,
  type DetailAction,
  type RecordView,
  type Viewer,
} from './detailRules';
import {ExchangeRows, RecordSummary} from './RecordSummary';

const HERE = {fromPage: 'transferRecordDetail'} as const;

/** Who comes from one of these has seen the order, and goes back to it. */
const ORDER_PAGES: readonly (PageName | undefined)[] = [
  'redPacketDetail',
  'transferOutStatus',
  'transferBankUpload',
  'transferBankStatus',
  'transferFastStatus',
  'transferQRInStatus',
  'C_TransferInStatus',
  'C_TransferOutStatus',
];

const SCAN_PAGES: readonly OrderRoute[] = ['transferScanUpload', 'transferScanStatus'];

const ACTION_TITLES: Record<DetailAction, TextKey> = {
  order: 'page.Order_Detail01',
  bill: 'page.Game_Reward_Detail',
  redPacket: 'page.RedBag_Detail',
};

const PICTURE_HEIGHT = 30;

function select({user: {Code, UID, NickName, UserType, ParentLevel, AvatarId, AvatarImg}}: RootState): Viewer {
  return {Code, UID, NickName, UserType, ParentLevel, AvatarId, AvatarImg};
}

type State = {closed: boolean; angPaoInfo?: AngPaoInfo};

/** One transaction, and the way to the order, the bill or the red packet behind it. */
export class TransferRecordDetailScreen extends BaseScreen<'transferRecordDetail', Viewer, State> {
  static select = select;

  state: State = {closed: true};

  private handleOrderDetail = () => {
    const {params: data, Code: userCode, UserType: userType} = this.props;
    if (ORDER_PAGES.includes(data.fromPage)) return this.navBack();
    if (isOfType(data, TransactionType.AddOrSubtractCredit)) {
      return this.navPush(addsCredit({data, userCode, userType}) ? 'C_TransferInStatus' : 'C_TransferOutStatus', {
        ...data,
        ...HERE,
      });
    }
    openOrder(this, [orderQueryOf(data)], {opening: (route) => (SCAN_PAGES.includes(route) ? {} : HERE)});
  };

  private handleGameDetail = () => {
    const {params} = this.props;
    if (params.fromPage === 'transferRecordMore') this.navBack();
    else this.navPush('transferRecordMore', {...params, ...HERE});
  };

  private handleRedPacketDetail = () => {
    const {query, showsOpened} = redPacketOf(this.props.params);
    if (!showsOpened) return openAngPaoDetail(this, query);
    this.props.dispatch(doAngPaoDetailGet(query, (angPaoInfo) => this.isOnTop() && this.setState({angPaoInfo})));
  };

  private renderParties({layout, own, other, currency, amount}: RecordView) {
    const {theme, params} = this.props;
    const {closed} = this.state;
    if (layout === 'exchange') return <ExchangeRows theme={theme} record={params} />;
    const ownSide = <DetailRow theme={theme} title={own.title} value={own.name} />;
    if (layout === 'redPacket') return ownSide;
    return (
      <>
        <DetailRow theme={theme} title={other.title} value={other.name}>
          {other.picture && <AutoWidthImage source={other.picture} originHeight={PICTURE_HEIGHT} label={other.name} />}
        </DetailRow>
        {!closed && ownSide}
        {!closed && isOfType(params, TransactionType.SettlementWallet) && (
          <DetailRow
            theme={theme}
            title={t('page.Muc_Mark')}
            value={`${currency ?? ''} ${amount}`.trim()}
            isRed={amount.includes('-')}
          />
        )}
        <SeeMoreToggle theme={theme} closed={closed} onPress={(isClosed) => this.setState({closed: isClosed})} />
      </>
    );
  }

  render() {
    const {theme, params} = this.props;
    const {angPaoInfo} = this.state;
    const view = describeRecord(params, this.props);
    const actions = {order: this.handleOrderDetail, bill: this.handleGameDetail, redPacket: this.handleRedPacketDetail};
    return (
      <Page theme={theme} isPlain title={t('page.Transfer_Detail')} bodyStyle={styles.body}>
        <RecordSummary theme={theme} record={params} view={view} />
        <NumberAndTime theme={theme} number={params.TransactionFlowNumber} time={timeOf(params)} />
        {this.renderParties(view)}
        {view.action && (
          <AppButton
            theme={theme}
            title={t(ACTION_TITLES[view.action])}
            style={styles.action}
            onPress={actions[view.action]}
          />
        )}
        {angPaoInfo && (
          <AngPaoOpenedModal
            currentTheme={theme}
            angPaoInfo={angPaoInfo}
            callback={() => this.setState({angPaoInfo: undefined})}
          />
        )}
      </Page>
    );
  }
}

const styles = StyleSheet.create({
  body: {paddingBottom: 20},
  action: {marginHorizontal: StyleConstants.designSpace_Big, marginVertical: 50},
});
