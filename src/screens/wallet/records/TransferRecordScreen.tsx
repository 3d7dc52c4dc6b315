import {memo} from 'react';
import {StyleSheet, View} from 'react-native';
import {NavBar} from '@/components/navBar/NavBar';
import {RecordFilterBar} from '@/components/transactions/RecordFilterBar';
import {TransferCell} from '@/components/transactions/TransferCell';
import type {Role} from '@/core/config/roles';
import {CommonStyles} from '@/core/look/commonStyles';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import type {PageName} from '@/core/navigation/pages';
import {ReturnWatcher} from '@/core/navigation/ReturnWatcher';
import type {RootState} from '@/core/store/state';
import {CachedRecordList} from '@/domain/records/CachedRecordList';
import type {TransferRow} from '@/domain/records/recordPaging';
import {t} from '@/i18n';
import {longMonth, MONTH_FORMS, thisMonth} from './months';
import {cashRecords, creditRecords, type Choice, type Source} from './recordSources';
import {cashFilters, creditFilters, type TypeFilter} from './typeFilters';

type Rules = {
  filters: (user: Role) => readonly TypeFilter[];
  source: (userCode: string, choice: Choice) => Source;
  hasCurrencies: boolean;
  /** How the month is written until one is chosen. */
  firstMonthForm: string;
};

const select = ({user: {Code, UserType, ParentLevel, AvatarId, AvatarImg}, app}: RootState) => ({
  Code,
  UserType,
  ParentLevel,
  AvatarId,
  AvatarImg,
  currencies: app.Currency,
});

/** Without a month it is the current one. */
type State = {typeIndex: number; month?: string; Currency: string; reset: boolean};

const Row = memo(TransferCell<TransferRow>);

/** The transactions of one month, as a tab or pushed. */
abstract class RecordsScreen extends BaseScreen<
  'transferRecord' | 'C_TransferRecord',
  ReturnType<typeof select>,
  State
> {
  static select = select;

  state: State = {typeIndex: 0, Currency: '', reset: false};
  protected abstract readonly rules: Rules;

  componentDidUpdate({params}: RecordsScreen['props']) {
    if (params.notice === this.props.params.notice) return;
    this.setState({Currency: ''});
    this.startAfresh();
  }

  /** A notice may start it a second time in one turn, which must not turn `reset` back. */
  private startAfresh() {
    this.setState({typeIndex: 0, month: undefined, reset: !this.state.reset});
  }

  private handleReturn = (from: PageName) => {
    if (from !== 'transferRecordDetail') this.startAfresh();
  };

  private openDetail = (record: TransferRow) => this.navPush('transferRecordDetail', record);

  private renderItem = ({item}: {item: TransferRow}) => {
    const {theme, Code, UserType, ParentLevel, AvatarId, AvatarImg} = this.props;
    const viewer = {userCode: Code, userType: UserType, ParentLevel, avatarId: AvatarId, avatarImg: AvatarImg};
    return <Row theme={theme} data={item} {...viewer} callback={this.openDetail} />;
  };

  render() {
    const {theme, params, route, Code, UserType, ParentLevel, currencies} = this.props;
    const {rules} = this;
    const {typeIndex, month = thisMonth(rules.firstMonthForm), Currency, reset} = this.state;
    const filters = rules.filters({UserType, ParentLevel});
    const filter = filters[typeIndex];
    const title = t('page.Common_Transfer');
    const currency = {value: Currency, currencies, onChange: (chosen: string) => this.setState({Currency: chosen})};
    return (
      <View style={CommonStyles.container(theme)}>
        <NavBar theme={theme} {...(params.isRoot ? {title} : {leftTitle: title})} />
        <RecordFilterBar
          theme={theme}
          currency={rules.hasCurrencies ? currency : undefined}
          type={{
            index: typeIndex,
            titles: filters.map(([key]) => t(key)),
            onChange: (index) => this.setState({typeIndex: index}),
          }}
          month={{value: month, count: 3, onChange: (chosen) => this.setState({month: chosen})}}
        />
        <CachedRecordList
          id={`${params.isRoot ? 'transactionList' : 'transactionListRoot'}-${route.key}`}
          theme={theme}
          source={
            Code && filter ? rules.source(Code, {filter, ActionDate: longMonth(month), Currency, reset}) : undefined
          }
          renderItem={this.renderItem}
          tipsNone={t('page.Common_Transfer_None')}
          tipsMore={t('page.Common_Transfer_More')}
          contentStyle={params.isRoot ? undefined : styles.aboveTabBar}
        />
        {route.routeName === 'transferRecord' && (
          <ReturnWatcher routeName="transferRecord" onReturn={this.handleReturn} />
        )}
      </View>
    );
  }
}

export class TransferRecordScreen extends RecordsScreen {
  protected readonly rules = {
    filters: cashFilters,
    source: cashRecords,
    hasCurrencies: true,
    firstMonthForm: MONTH_FORMS.short,
  };
}

export class CreditTransferRecordScreen extends RecordsScreen {
  protected readonly rules = {
    filters: creditFilters,
    source: creditRecords,
    hasCurrencies: false,
    firstMonthForm: MONTH_FORMS.long,
  };
}

const styles = StyleSheet.create({aboveTabBar: {paddingBottom: 80}});
