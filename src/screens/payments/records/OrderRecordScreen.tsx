import {memo} from 'react';
import {StyleSheet, View} from 'react-native';
import {BarTabs} from '@/components/navBar/BarTabs';
import {NavBar} from '@/components/navBar/NavBar';
import {OrderCell} from '@/components/transactions/OrderCell';
import {RecordFilterBar} from '@/components/transactions/RecordFilterBar';
import {DateUtil} from '@/core/basics/dateUtil';
import {CommonStyles} from '@/core/look/commonStyles';
import {THEME_PALETTES} from '@/core/look/palettes';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {API_PATHS} from '@/core/network/apiPaths';
import {platformToday} from '@/core/network/platformClock';
import type {RootState} from '@/core/store/state';
import {PagedList} from '@/domain/lists/PagedList';
import type {OrderDetail} from '@/domain/orders/orderParams';
import {openOrder} from '@/domain/orders/orderRouting';
import {queriesFor, type OrderQuery} from '@/domain/orders/readOrder';
import {t} from '@/i18n';
import {ALL_CHANNELS, channelTitles, historyQuery, PROGRESS_QUERY, type OrderFilters} from './orderFilters';

const PAGE_SIZE = 25;
const [IN_PROGRESS, ENDED] = [0, 1];

const OrderRow = memo(OrderCell<OrderDetail>);

const firstFilters = () => ({channel: ALL_CHANNELS, month: DateUtil.dateFormat(platformToday(), 'yy-MM')});

const select = ({app}: RootState) => ({currencies: app.Currency});

type State = OrderFilters & {tab: number};

/** The user's top-ups and withdrawals: those in progress, and those of a month. */
export class OrderRecordScreen extends BaseScreen<'orderRecord', ReturnType<typeof select>, State> {
  static select = select;

  state: State = {
    tab: this.props.params.notice?.hasEnded ? ENDED : IN_PROGRESS,
    Currency: this.props.params.notice?.Currency ?? this.readState().user.Currency ?? '',
    ...firstFilters(),
  };

  private readonly handleOrderDetailGet = (order: OrderDetail) => {
    const {ActionDate} = historyQuery(this.state);
    const ended: OrderQuery = {FlowNumber: order.OrderCode, IsQueryInProgress: false, ActionDate};
    const opening = () => ({callback: () => this.setState(firstFilters())});
    openOrder(this, this.state.tab === IN_PROGRESS ? queriesFor(order) : [ended], {opening});
  };

  private renderTabs() {
    const {themeColor, txtDarkColor} = THEME_PALETTES[this.props.theme];
    return (
      <BarTabs
        titles={[t('page.Common_Progress'), t('page.Common_History')]}
        selected={this.state.tab}
        color={themeColor}
        idleColor={txtDarkColor}
        style={styles.tabs}
        onSelect={(tab) => this.setState({tab})}
      />
    );
  }

  private renderFilters() {
    const {theme, currencies} = this.props;
    const {Currency, channel, month} = this.state;
    return (
      <RecordFilterBar
        theme={theme}
        currency={{
          value: Currency,
          currencies,
          onChange: (chosen) => this.setState({Currency: chosen, channel: ALL_CHANNELS}),
        }}
        type={{index: channel, titles: channelTitles(Currency), onChange: (index) => this.setState({channel: index})}}
        month={{value: month, count: 2, onChange: (chosen) => this.setState({month: chosen})}}
      />
    );
  }

  render() {
    const {theme, route} = this.props;
    const {tab} = this.state;
    const source =
      tab === IN_PROGRESS
        ? {api: API_PATHS.API_ORDER_PROGRESS, query: PROGRESS_QUERY}
        : {
            api: API_PATHS.API_ORDER_RECORD,
            query: historyQuery(this.state),
            tipsNone: t('page.Common_Transfer_None'),
            tipsMore: t('page.Common_Transfer_More'),
          };
    return (
      <View style={CommonStyles.container(theme)}>
        <NavBar theme={theme} content={this.renderTabs()} leftStyle={styles.side} rightStyle={styles.side} />
        {tab !== IN_PROGRESS && this.renderFilters()}
        <PagedList<OrderDetail>
          id={`orderRecord-${route.key}-${tab}`}
          {...source}
          theme={theme}
          isOrderList
          autoLoad
          PageSize={PAGE_SIZE}
          renderItem={({item}) => <OrderRow theme={theme} data={item} callback={this.handleOrderDetailGet} />}
        />
      </View>
    );
  }
}

// The sides are narrow, for the tabs' titles are long in most languages.
const styles = StyleSheet.create({side: {flex: 0.4}, tabs: {maxWidth: 230}});
