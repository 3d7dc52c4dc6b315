import {searchSections} from '@/components/lists/chatSections';
import {IndexedList} from '@/components/lists/IndexedList';
import {SearchPage} from '@/components/page/SearchPage';
import type {ChatRow} from '@/core/chat/chatRow';
import {LocalDbService} from '@/core/database/localDbService';
import type {Contact} from '@/core/database/schema';
import type {Section} from '@/core/database/sectionLetter';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {GroupCell} from '@/domain/groups/GroupCell';
import {groupLabel, openGroup} from '@/domain/groups/groupRows';
import {t} from '@/i18n';
import {
  doDelete,
  lookUpFriend,
  openStoredChat,
  tellNoFriend,
  transferFromList,
  type FriendLookUp,
} from '../friendSteps';
import {FriendRows} from './FriendRows';

type State = {friends: Contact[] | null; groups: ChatRow[] | null};

const NOT_SEARCHED: State = {friends: null, groups: null};

/** Filters the friends or the groups that its opener shows. */
export class ContactsSearchScreen extends BaseScreen<'contactsSearch', object, State> {
  state = NOT_SEARCHED;

  /** The opener's list still holds them, but a later search must not bring them back. */
  private readonly dropped = new Set<string>();

  private readonly reset = () => this.setState(NOT_SEARCHED);

  private searchFriends(sections: Section<Contact>[], text: string) {
    const found = searchSections(sections, text, ({Name}) => Name);
    this.setState({friends: found.filter(({FriendUserCode}) => !this.dropped.has(FriendUserCode))});
  }

  private drop(contact: Contact) {
    this.dropped.add(contact.FriendUserCode);
    this.setState(({friends}) => ({friends: friends && friends.filter((each) => each !== contact)}));
  }

  private lookUp(contact: Contact, onFriend: FriendLookUp['onFriend'], failCatch?: FriendLookUp['failCatch']) {
    const onStranger = () => {
      this.drop(contact);
      tellNoFriend(this, () => LocalDbService.deleteContact(this.readState().user.Code, contact));
    };
    lookUpFriend(this, contact.FriendUserCode, {onFriend, onStranger, failCatch});
  }

  private readonly open = (contact: Contact) =>
    this.lookUp(
      contact,
      (friend) => this.navPush('friendDetail', friend),
      (failure) => openStoredChat(this, contact, failure),
    );

  private readonly onTransfer = (contact: Contact) =>
    transferFromList(this, (onFriend) => this.lookUp(contact, onFriend));

  private readonly remove = (contact: Contact) =>
    this.props.dispatch(doDelete(contact.FriendUserCode, () => this.drop(contact), false));

  render() {
    const {theme, params} = this.props;
    const title = t(params.type === 0 ? 'page.Friend' : 'page.Muc');
    const page = {theme, title, sectionTitle: title, onReset: this.reset};
    return params.type === 0 ? (
      <SearchPage
        {...page}
        found={this.state.friends}
        onSearch={(text) => this.searchFriends(params.contactsArr, text)}
      >
        {(data) => (
          <FriendRows
            keepsMember
            theme={theme}
            data={data}
            onPress={this.open}
            onTransfer={this.onTransfer}
            onDelete={this.remove}
          />
        )}
      </SearchPage>
    ) : (
      <SearchPage
        {...page}
        found={this.state.groups}
        onSearch={(text) => this.setState({groups: searchSections(params.contactsArr, text, groupLabel)})}
      >
        {(data) => (
          <IndexedList
            theme={theme}
            data={data}
            renderItem={(row) => <GroupCell hasLine theme={theme} row={row} onPress={() => openGroup(this, row)} />}
          />
        )}
      </SearchPage>
    );
  }
}
