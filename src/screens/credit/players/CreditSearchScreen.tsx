import {searchSections} from '@/components/lists/chatSections';
import {IndexedList} from '@/components/lists/IndexedList';
import {SearchPage} from '@/components/page/SearchPage';
import type {Section} from '@/core/database/sectionLetter';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {UpToDate} from '@/core/readings/UpToDate';
import type {RootState} from '@/core/store/state';
import {t} from '@/i18n';
import {creditOf, handleContactDetail, type CreditPlayer} from '../creditCalls';
import type {DetailResult} from '../details/CreditFriendDetailScreen';
import {CreditPlayerCell} from './creditCells';

declare module '@/core/navigation/params' {
  interface RouteParams {
    C_CreditSearch: {contactsArr?: Section<CreditPlayer>[]};
  }
}

const select = ({user}: RootState) => ({Currency: user.Currency});

type State = {
  searchArr: CreditPlayer[] | null;
  /** The players whose details were open. Their credit may have been changed there. */
  opened: readonly string[];
};

/** Filters the players that its opener shows, by a part of the name or the whole UID. */
export class CreditSearchScreen extends BaseScreen<'C_CreditSearch', ReturnType<typeof select>, State> {
  static select = select;

  state: State = {searchArr: null, opened: []};

  private readonly handleSearch = (text: string) => {
    const {contactsArr} = this.props.params;
    this.setState({
      searchArr: searchSections(
        contactsArr,
        text,
        (row) => row.FullName,
        (row) => row.UID,
      ),
    });
  };

  private readonly patchRow = ({UID, Comment}: DetailResult) => {
    const patch = (row: CreditPlayer) =>
      UID && row.UID === UID ? {...row, Comment, FullName: Comment || row.FullName} : row;
    this.setState(({searchArr}) => ({searchArr: searchArr && searchArr.map(patch)}));
  };

  private open(row: CreditPlayer) {
    handleContactDetail(this, row, (player) => {
      this.setState(({opened}) => ({opened: [...opened, row.UserId]}));
      this.navPush('C_FriendDetail', {...player, callback: this.patchRow});
    });
  }

  private readonly renderPlayer = (row: CreditPlayer) => {
    const {theme, Currency} = this.props;
    const draw = (player: CreditPlayer) => (
      <CreditPlayerCell theme={theme} player={player} currency={Currency} onPress={() => this.open(row)} />
    );
    if (!this.state.opened.includes(row.UserId)) return draw(row);
    return (
      <UpToDate reading={creditOf} about={{UserId: row.UserId}}>
        {(credit) => draw({...row, CashBalance: credit?.PlayerBalance, RewardBalance: credit?.PlayerReward})}
      </UpToDate>
    );
  };

  render() {
    const {theme} = this.props;
    return (
      <SearchPage
        theme={theme}
        title={t('page.Common_Search')}
        sectionTitle={t('page.Credit_Tab_Contacts')}
        found={this.state.searchArr}
        onSearch={this.handleSearch}
        onReset={() => this.setState({searchArr: null})}
      >
        {(data) => <IndexedList theme={theme} data={data} renderItem={this.renderPlayer} />}
      </SearchPage>
    );
  }
}
