import {StyleSheet, View} from 'react-native';
import type {Absent, Amount} from '@/components/money/amount';
import {MoneyFormat} from '@/components/money/moneyFormat';
import {NavBar} from '@/components/navBar/NavBar';
import {isCreditUser} from '@/components/transactions/records';
import {CommonStyles} from '@/core/look/commonStyles';
import {THEME_PALETTES} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {API_PATHS} from '@/core/network/apiPaths';
import {Reading} from '@/core/readings/Reading';
import {UpToDate} from '@/core/readings/UpToDate';
import type {RootState} from '@/core/store/state';
import type {Sparse} from '@/core/store/userRecord';
import {PagedList} from '@/domain/lists/PagedList';
import type {TransactionParams} from '@/domain/wallet/walletParams';
import {t} from '@/i18n';
import {Band, NumberAndTime} from './detailParts';

declare module '@/core/navigation/params' {
  interface RouteParams {
    transferRecordMore: TransactionParams;
  }
}

/** The first row also carries the sums of the whole bill. */
type BillRow = Sparse<{
  UID: string;
  PlatformName: string;
  BetAmountText: string;
  BalanceText: string;
  SumBetAmount: Amount;
  SumReward: Amount;
}>;

const DEFAULT_CURRENCY = 'MYR';

const select = ({user}: RootState) => ({isCredit: isCreditUser(user.UserType)});

type Sum = 'SumBetAmount' | 'SumReward';
type Bill = {rows?: BillRow[] | null};
type BillQuery = {TransactionFlowNumber: string | Absent; ActionDate: string | Absent};

const billSums = new Reading<Bill, BillQuery>({
  api: API_PATHS.API_GET_BILL_DETAIL,
  body: ({TransactionFlowNumber, ActionDate}) => ({TransactionFlowNumber, Row: 1, PageSize: 1, ActionDate}),
  whenEmpty: {},
});

/** The turnover that has earned a game reward, by player and platform. */
export class TransferRecordMoreScreen extends BaseScreen<'transferRecordMore', ReturnType<typeof select>> {
  static select = select;

  private readonly query = {
    TransactionFlowNumber: this.props.params.TransactionFlowNumber,
    ActionDate: this.props.params.CreationDate || this.props.params.TransactionDate,
  };

  /** Once the platform has answered, a sum that it leaves out is zero. */
  private sumText(label: string, bill: Bill | undefined, name: Sum) {
    const {Currency} = this.props.params;
    const sum = bill && (bill.rows?.[0]?.[name] ?? 0);
    const code = this.props.isCredit ? '' : `${Currency || DEFAULT_CURRENCY} `;
    return `${label}：${code}${MoneyFormat.formatMoneyShow(sum, Currency)}`;
  }

  private renderRow = ({item, index}: {item: BillRow; index: number}) => {
    const {bgColor, bgColor_01, txtDarkColor} = THEME_PALETTES[this.props.theme];
    const cells = [item.UID, item.PlatformName, item.BetAmountText, item.BalanceText];
    return <Columns cells={cells} color={txtDarkColor} backgroundColor={index % 2 ? bgColor : bgColor_01} />;
  };

  render() {
    const {theme, route} = this.props;
    const {bgColor, txtDarkColor, txtGrayColor} = THEME_PALETTES[theme];
    const dark = [styles.sum, {color: txtDarkColor}];
    const heads = ['UID', t('page.Common_Platform'), t('page.Common_Flow'), t('page.Transfer_Reward_Game')];
    return (
      <View style={CommonStyles.container(theme)}>
        <NavBar theme={theme} title={t('page.Game_Reward_Detail')} />
        <Band theme={theme} />
        <NumberAndTime theme={theme} number={this.query.TransactionFlowNumber} time={this.query.ActionDate} />
        <View style={styles.sums}>
          <Text style={[styles.sum, {color: txtGrayColor}]}>Total</Text>
          <UpToDate reading={billSums} about={this.query}>
            {(bill) => (
              <View style={styles.sumLines}>
                <Text style={dark}>{this.sumText(t('page.Common_Flow'), bill, 'SumBetAmount')}</Text>
                <Text style={dark}>{this.sumText(t('page.Transfer_Reward_Game01'), bill, 'SumReward')}</Text>
              </View>
            )}
          </UpToDate>
        </View>
        <Columns cells={heads} color={txtGrayColor} backgroundColor={bgColor} />
        <PagedList
          id={`transactionBillList-${route.key}`}
          api={API_PATHS.API_GET_BILL_DETAIL}
          autoLoad
          query={this.query}
          renderItem={this.renderRow}
        />
      </View>
    );
  }
}

function Columns({
  cells,
  color,
  backgroundColor,
}: {
  cells: (string | Absent)[];
  color: string;
  backgroundColor: string;
}) {
  return (
    <View style={[styles.columns, {backgroundColor}]}>
      {cells.map((cell, index) => (
        <Text key={index} numberOfLines={2} style={[styles.cell, {color}]}>
          {cell}
        </Text>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  sums: {
    height: 100,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: StyleConstants.designSpace_Big,
  },
  sumLines: {flex: 1, minHeight: 60, justifyContent: 'space-around'},
  sum: {textAlign: 'right', fontSize: StyleConstants.textNormal},
  columns: {height: 44, flexDirection: 'row', alignItems: 'center'},
  cell: {flex: 1, paddingHorizontal: 2, textAlign: 'center', fontSize: StyleConstants.textSmaller},
});
