import {SearchPage} from '@/components/page/SearchPage';
import {UserType} from '@/core/config/userTypes';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {API_PATHS} from '@/core/network/apiPaths';
import {callApi} from '@/core/network/callApi';
import {findText, t} from '@/i18n';
import {acceptsSearch, lookUpFriend, tellNoFriend} from '../friendSteps';
import {FriendRows, type ListedFriend} from './FriendRows';

declare module '@/core/navigation/params' {
  interface RouteParams {
    /** `type` 0 finds members, any other players. */
    offlineSearch: {type: number};
  }
}

const MEMBERS = {
  UserType: UserType.CASH_MEMBER,
  title: 'page.Common_Contact_Member',
  kind: 'page.Common_Member',
} as const;
const PLAYERS = {
  UserType: UserType.CASH_PALAYER,
  title: 'page.Common_Contact_Player',
  kind: 'page.Common_Player',
} as const;

type State = {searchArr: ListedFriend[] | null};

/** @unused Finds one member or player of the user's downline by UID. */
export class OfflineSearchScreen extends BaseScreen<'offlineSearch', object, State> {
  state: State = {searchArr: null};

  private readonly sought = this.props.params.type === 0 ? MEMBERS : PLAYERS;

  private readonly search = (UID: string) => {
    if (!acceptsSearch(UID)) return;
    this.props.dispatch(
      callApi<ListedFriend | null>({
        api: API_PATHS.API_CONTACT_SEARCH,
        body: JSON.stringify({UID, UserType: this.sought.UserType}),
        success: (found) => this.setState({searchArr: found ? [found] : []}),
      }),
    );
  };

  private readonly open = ({FriendUserCode}: ListedFriend) =>
    lookUpFriend(this, FriendUserCode, {
      noRepeat: true,
      onFriend: (friend) => this.navPush('friendDetail', friend),
      onStranger: () => tellNoFriend(this),
    });

  render() {
    const {theme} = this.props;
    const kind = t(this.sought.kind);
    return (
      <SearchPage
        theme={theme}
        // Only Chinese has a title of its own.
        title={findText(this.sought.title) ?? kind}
        sectionTitle={kind}
        iconSize={18}
        found={this.state.searchArr}
        onSearch={this.search}
        onReset={() => this.setState({searchArr: null})}
      >
        {(data) => <FriendRows theme={theme} data={data} onPress={this.open} />}
      </SearchPage>
    );
  }
}
