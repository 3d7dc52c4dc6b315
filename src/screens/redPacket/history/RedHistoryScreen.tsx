import {StyleSheet, View} from 'react-native';
import {BarTabs} from '@/components/navBar/BarTabs';
import {NavBar} from '@/components/navBar/NavBar';
import {RecordFilterBar} from '@/components/transactions/RecordFilterBar';
import {DateUtil} from '@/core/basics/dateUtil';
import {CommonStyles} from '@/core/look/commonStyles';
import {StyleConstants} from '@/core/look/styleConstants';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {API_PATHS} from '@/core/network/apiPaths';
import {platformToday} from '@/core/network/platformClock';
import {selectList} from '@/core/store/listSlice';
import type {RootState} from '@/core/store/state';
import {PagedList} from '@/domain/lists/PagedList';
import {openAngPaoDetail} from '@/domain/redPacket/angPaoDetail';
import type {AngPaoRecord} from '@/domain/redPacket/redPacketParams';
import {t} from '@/i18n';
import {PACKET_COLOURS} from '../packetColours';
import {waysToShare} from '../share/sharing';
import {ShortCodeDialog} from '../share/ShortCodeDialog';
import {AngPaoHistoryCell, AngPaoProgressCard} from './recordCells';
import {RUNNING_LIST} from './recordRules';

const PAGE_SIZE = 25;

const select = (state: RootState) => ({
  currencies: state.app.Currency,
  angPaoHost: selectList(state, RUNNING_LIST).url,
});

/** The empty `Currency` stands for all. */
type State = {tab: number; month: string; Currency: string; shownCode?: string};

/** The packets that the user has issued: those still being claimed, and the ended ones of a month. */
export class RedHistoryScreen extends BaseScreen<'redHistory', ReturnType<typeof select>, State> {
  static select = select;
  state: State = {tab: 0, month: DateUtil.dateFormat(platformToday(), 'yy-MM'), Currency: ''};
  /** The list that has brought the beginning of all links forgets it when its tab is left. */
  private lastHost = '';

  private changeTab = (tab: number) => {
    this.lastHost = this.props.angPaoHost || this.lastHost;
    this.setState({tab});
  };

  private openDetail = ({Id}: AngPaoRecord) =>
    openAngPaoDetail(this, {Id, IsReceiver: false}, (own) => this.props.angPaoHost || own || this.lastHost);

  private renderCard = ({item}: {item: AngPaoRecord}) => {
    const {theme, angPaoHost} = this.props;
    const Code = item.Code ?? '';
    const shared = {...item, Url: angPaoHost ? angPaoHost + Code : item.Url};
    const ways = waysToShare(this, shared, () => this.setState({shownCode: Code}));
    return <AngPaoProgressCard theme={theme} packet={item} ways={ways} onPress={this.openDetail} />;
  };

  private renderHistory() {
    const {theme, currencies} = this.props;
    const {month, Currency} = this.state;
    return (
      <>
        <RecordFilterBar
          theme={theme}
          isAngPao
          currency={{value: Currency, currencies, onChange: (chosen) => this.setState({Currency: chosen})}}
          month={{value: month, count: 2, onChange: (chosen) => this.setState({month: chosen})}}
        />
        <PagedList<AngPaoRecord>
          api={API_PATHS.API_ANGPAO_RECORD_HISTORY}
          query={{ActionDate: `20${month}`, Currency}}
          PageSize={PAGE_SIZE}
          autoLoad
          tipsNone={t('page.Common_Transfer_None')}
          tipsMore={t('page.Common_Transfer_More')}
          renderItem={({item}) => <AngPaoHistoryCell theme={theme} packet={item} onPress={this.openDetail} />}
        />
      </>
    );
  }

  render() {
    const {theme} = this.props;
    const {tab, shownCode} = this.state;
    const titles = [t('page.Common_Progress'), t('page.Common_History')];
    return (
      <View style={CommonStyles.fill_container(theme)}>
        <NavBar
          theme={theme}
          transparent={PACKET_COLOURS.red}
          leftStyle={styles.side}
          rightStyle={styles.side}
          content={
            <BarTabs titles={titles} selected={tab} color={StyleConstants.whiteColor} onSelect={this.changeTab} />
          }
        />
        {tab === 0 ? (
          <PagedList
            id={RUNNING_LIST}
            api={API_PATHS.API_ANGPAO_RECORD_PROINGRESS}
            PageSize={PAGE_SIZE}
            autoLoad
            renderItem={this.renderCard}
          />
        ) : (
          this.renderHistory()
        )}
        <ShortCodeDialog theme={theme} code={shownCode} confirmAction={() => this.setState({shownCode: undefined})} />
      </View>
    );
  }
}

// Narrow, for the tabs' titles are long in most languages.
const styles = StyleSheet.create({side: {flex: 0.5}});
