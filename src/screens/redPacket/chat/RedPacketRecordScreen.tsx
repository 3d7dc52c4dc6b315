import {createRef} from 'react';
import {StyleSheet, View} from 'react-native';
import {UNKNOWN} from '@/components/money/amountTexts';
import {MoneyFormat} from '@/components/money/moneyFormat';
import {BadgedAvatar} from '@/components/people/BadgedAvatar';
import type {PickerSheetHandle} from '@/components/sheets/PickerSheet';
import {DateUtil} from '@/core/basics/dateUtil';
import {CommonStyles} from '@/core/look/commonStyles';
import {THEME_PALETTES} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {Touchable} from '@/core/look/Touchable';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {platformToday} from '@/core/network/platformClock';
import {Reading} from '@/core/readings/Reading';
import {UpToDate} from '@/core/readings/UpToDate';
import type {RootState} from '@/core/store/state';
import type {Amount, Sparse} from '@/core/store/userRecord';
import {PagedList} from '@/domain/lists/PagedList';
import {yearQuery, type RedPacketRecordRow} from '@/domain/redPacket/redPacketParams';
import {fillText, t} from '@/i18n';
import {PacketCell} from '../listParts';
import {ListStyles} from '../listStyles';
import {isLucky} from '../packetKinds';
import {selectIssuer} from '../skin/skinParts';
import {LuckyBadge, RedHead} from './chatParts';
import {YearPickerSheet} from './YearPickerSheet';
import {SIDES, type Side} from './yearRecords';

const FIRST_YEAR = 2020;
const GREY_LINE = '#e8e8e8';

/** A year without packets may be answered without figures. */
const totalsOf = (side: Side) =>
  new Reading<Sparse<{TotalAmount: Amount; Total: number}>, ReturnType<typeof yearQuery>>({
    api: SIDES[side].api,
    body: (year) => ({Row: 1, PageSize: 1, ...year}),
    whenEmpty: {},
  });
const YEAR_TOTALS = {received: totalsOf('received'), sent: totalsOf('sent')};

const select = (state: RootState) => ({...selectIssuer(state), Currency: state.user.Currency});

type State = {side: Side; year: number};

/** The packets that the user has received and sent in chats, a year at a time. */
export class RedPacketRecordScreen extends BaseScreen<'redPacketRecord', ReturnType<typeof select>, State> {
  static select = select;
  private readonly thisYear = platformToday().getFullYear();
  private readonly picker = createRef<PickerSheetHandle>();
  state: State = {side: 'received', year: this.thisYear};

  private renderTab(side: Side) {
    const {theme, Currency} = this.props;
    const {themeColor, txtDarkColor, txtGrayColor} = THEME_PALETTES[theme];
    const isChosen = side === this.state.side;
    return (
      <Touchable
        role="tab"
        aria-selected={isChosen}
        activeOpacity={0.8}
        style={[styles.tab, {borderBottomColor: isChosen ? themeColor : GREY_LINE}]}
        onPress={() => this.setState({side})}
      >
        <UpToDate reading={YEAR_TOTALS[side]} about={yearQuery(this.state.year)}>
          {(totals) => (
            <>
              <Text numberOfLines={1} style={[styles.total, {color: isChosen ? txtDarkColor : txtGrayColor}]}>
                <Text style={ListStyles.note(theme)}>{Currency} </Text>
                {MoneyFormat.formatMoneyShow(totals && (totals.TotalAmount ?? 0), Currency)}
              </Text>
              <Text style={ListStyles.note(theme)}>
                {fillText(t(SIDES[side].count), {COUNT: totals ? (totals.Total ?? 0) : UNKNOWN})}
              </Text>
            </>
          )}
        </UpToDate>
      </Touchable>
    );
  }

  private renderCell = ({item}: {item: RedPacketRecordRow}) => {
    const {theme, Currency} = this.props;
    const {date, status, ...texts} = SIDES[this.state.side].textsOf(item, Currency);
    return (
      <PacketCell
        {...texts}
        theme={theme}
        currency={Currency}
        badge={isLucky(item.RedPackType) && <LuckyBadge />}
        date={DateUtil.serverDateFormat(date)}
        status={!!status && <Text style={ListStyles.note(theme)}>{status}</Text>}
      />
    );
  };

  render() {
    const {theme, NickName, AvatarId, AvatarImg} = this.props;
    const {side, year} = this.state;
    return (
      <View style={CommonStyles.container(theme)}>
        <RedHead
          theme={theme}
          title={t('page.RedBag_Record')}
          action={fillText(t('page.RedBag_XX_Year'), {YEAR: year})}
          onAction={() => this.picker.current?.showDate([FIRST_YEAR])}
        />
        <View style={styles.owner}>
          <BadgedAvatar avatarId={AvatarId} avatarImg={AvatarImg} size={65} />
          <Text numberOfLines={1} style={ListStyles.title(theme)}>
            {NickName}
          </Text>
        </View>
        <View role="tablist" style={styles.tabs}>
          {this.renderTab('received')}
          <View style={styles.divider} />
          {this.renderTab('sent')}
        </View>
        <PagedList
          key={side}
          api={SIDES[side].api}
          query={yearQuery(year)}
          PageSize={15}
          autoLoad
          renderItem={this.renderCell}
        />
        <YearPickerSheet
          ref={this.picker}
          startYear={FIRST_YEAR}
          endYear={this.thisYear}
          callBackDataValue={(chosen) => this.setState({year: chosen})}
        />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  owner: {alignItems: 'center', gap: 8, padding: 20},
  tabs: {flexDirection: 'row', alignItems: 'center'},
  tab: {flex: 1, alignItems: 'center', gap: 4, paddingBottom: 12, borderBottomWidth: 2},
  divider: {width: 1, height: 30, backgroundColor: GREY_LINE},
  total: {fontSize: StyleConstants.textBigger},
});
