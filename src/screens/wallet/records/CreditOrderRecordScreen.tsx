import {StyleSheet, View} from 'react-native';
import {NavBar} from '@/components/navBar/NavBar';
import {OrderCell} from '@/components/transactions/OrderCell';
import {RecordFilterBar} from '@/components/transactions/RecordFilterBar';
import {addsCredit} from '@/components/transactions/records';
import {TransactionType} from '@/components/transactions/transactionTypes';
import {CommonStyles} from '@/core/look/commonStyles';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {ICONS} from '@/core/look/icons';
import {THEME_PALETTES} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import type {RootState} from '@/core/store/state';
import type {CreditOrderParams} from '@/domain/orders/orderParams';
import {CachedRecordList} from '@/domain/records/CachedRecordList';
import type {TransferRow} from '@/domain/records/recordPaging';
import {t} from '@/i18n';
import {longMonth, MONTH_FORMS, thisMonth} from './months';
import {creditOrders} from './recordSources';
import {CREDIT_ORDER_FILTERS} from './typeFilters';

const SUCCESSFUL = 1;

const select = ({user}: RootState) => ({userCode: user.Code, userType: user.UserType});

/** Until a month is chosen, none is sent. */
type State = {kindIndex: number; month: string};

/** @unused The changes of credit that the user has made or received, shown as finished orders. */
export class CreditOrderRecordScreen extends BaseScreen<'C_OrderRecord', ReturnType<typeof select>, State> {
  static select = select;

  state: State = {kindIndex: 0, month: ''};

  private openOrder = (data: CreditOrderParams) => {
    if (data.TransactionType !== TransactionType.AddOrSubtractCredit) return;
    const {userCode, userType} = this.props;
    this.navPush(addsCredit({data, userCode, userType}) ? 'C_TransferInStatus' : 'C_TransferOutStatus', data);
  };

  private renderItem = ({item}: {item: TransferRow}) => {
    const {theme, userCode, userType} = this.props;
    const order = {...item, Status: SUCCESSFUL, ApplyDate: item.CreationDate, TransferAmount: item.AddedBalance};
    return <OrderCell theme={theme} data={order} userCode={userCode} userType={userType} callback={this.openOrder} />;
  };

  private renderSeeMore = (reload: () => void) => {
    const {themeColor, secondaryColor} = THEME_PALETTES[this.props.theme];
    return (
      <DebouncedTouchable style={[styles.pill, {backgroundColor: secondaryColor}]} onPress={() => reload()}>
        <Text style={[styles.pillTitle, {color: themeColor}]}>{t('page.Common_See_More')}</Text>
        <SvgIcon name={ICONS.vq_next} size={10} color={themeColor} />
      </DebouncedTouchable>
    );
  };

  render() {
    const {theme, route, userCode} = this.props;
    const {kindIndex, month} = this.state;
    const filter = CREDIT_ORDER_FILTERS[kindIndex];
    const titles = CREDIT_ORDER_FILTERS.map(([key]) => t(key));
    return (
      <View style={CommonStyles.container(theme)}>
        <NavBar theme={theme} title={t('page.Order')} />
        <RecordFilterBar
          theme={theme}
          type={{index: kindIndex, titles, onChange: (index) => this.setState({kindIndex: index})}}
          month={{
            value: month || thisMonth(MONTH_FORMS.long),
            count: 3,
            onChange: (chosen) => this.setState({month: chosen}),
          }}
        />
        <CachedRecordList
          id={`orderRecord-${route.key}`}
          theme={theme}
          source={userCode && filter ? creditOrders(userCode, filter, longMonth(month)) : undefined}
          renderItem={this.renderItem}
          renderMoreNew={this.renderSeeMore}
          tipsNone={t('page.Common_Transfer_None')}
          tipsMore={t('page.Common_Transfer_More')}
        />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  pill: {
    position: 'absolute',
    top: 5,
    alignSelf: 'center',
    height: 28,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 5,
    paddingHorizontal: 14,
    borderRadius: 14,
  },
  pillTitle: {fontSize: StyleConstants.textSmall},
});
