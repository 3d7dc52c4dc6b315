import {searchSections} from '@/components/lists/chatSections';
import {IndexedList} from '@/components/lists/IndexedList';
import {SearchPage} from '@/components/page/SearchPage';
import type {Section} from '@/core/database/sectionLetter';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import type {RootState} from '@/core/store/state';
import {t} from '@/i18n';
import {handleContactDetail, type CreditPlayer} from '../creditCalls';
import type {DetailResult} from '../details/CreditFriendDetailScreen';
import {CreditPlayerCell} from './creditCells';

declare module '@/core/navigation/params' {
  interface RouteParams {
    C_CreditSearch: {contactsArr?: Section<CreditPlayer>[]};
  }
}

const select = ({user}: RootState) => ({Currency: user.Currency});

type State = {searchArr: CreditPlayer[] | null};

/** Filters the players that its opener shows, by a part of the name or the whole UID. */
export class CreditSearchScreen extends BaseScreen<'C_CreditSearch', ReturnType<typeof select>, State> {
  static select = select;

  state: State = {searchArr: null};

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

  private readonly patchRow = ({UID, Comment, PlayerBalance, PlayerReward}: DetailResult) => {
    const patch = (row: CreditPlayer) =>
      UID && row.UID === UID
        ? {...row, Comment, FullName: Comment || row.FullName, CashBalance: PlayerBalance, RewardBalance: PlayerReward}
        : row;
    this.setState(({searchArr}) => ({searchArr: searchArr && searchArr.map(patch)}));
  };

  private open(row: CreditPlayer) {
    handleContactDetail(this, row, (player) => this.navPush('C_FriendDetail', {...player, callback: this.patchRow}));
  }

  render() {
    const {theme, Currency} = this.props;
    return (
      <SearchPage
        theme={theme}
        title={t('page.Common_Search')}
        sectionTitle={t('page.Credit_Tab_Contacts')}
        found={this.state.searchArr}
        onSearch={this.handleSearch}
        onReset={() => this.setState({searchArr: null})}
      >
        {(data) => (
          <IndexedList
            theme={theme}
            data={data}
            renderItem={(row) => (
              <CreditPlayerCell theme={theme} player={row} currency={Currency} onPress={() => this.open(row)} />
            )}
          />
        )}
      </SearchPage>
    );
  }
}
