import {createRef} from 'react';
import {View} from 'react-native';
import type {IndexedListHandle} from '@/components/lists/IndexedList';
import {ContactEntry, HelpdeskEntry, SearchEntry} from '@/components/people/ContactEntry';
import {ContactListStyles} from '@/components/people/contactListStyles';
import type {FriendList} from '@/core/database/contacts';
import {LocalDbService} from '@/core/database/localDbService';
import type {Contact} from '@/core/database/schema';
import type {LazySection} from '@/core/database/sectionLetter';
import {CommonStyles} from '@/core/look/commonStyles';
import {IMAGES} from '@/core/look/images';
import {AccountWatcher} from '@/core/navigation/AccountWatcher';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {failureCode} from '@/core/network/callApi';
import {QUIETLY, showFailure} from '@/core/network/showFailure';
import {tell} from '@/core/overlay/alerts';
import {openServicePage, ServicePage} from '@/core/service/customerService';
import {DEVICE_EVENTS} from '@/core/store/deviceEvents';
import type {RootState} from '@/core/store/state';
import {doContactsGet, handleContactsRefresh} from '@/domain/friends/contactsSync';
import {ContactsBar} from '@/domain/groups/ContactsBar';
import {resultText, t} from '@/i18n';
import {
  doDelete,
  lookUpFriend,
  openStoredChat,
  tellNoFriend,
  transferFromList,
  type FriendLookUp,
} from '../friendSteps';
import {FriendRows} from './FriendRows';

const USER_GONE = 'E254';

const select = ({app}: RootState) => ({msgNum: app.msgNum});

type State = {sections: LazySection<Contact>[]; isRead: boolean};

/** The contacts tab of cash users. It follows the local database, whoever writes to that. */
export class ChatContactsScreen extends BaseScreen<'chatContacts', ReturnType<typeof select>, State> {
  static select = select;

  private readonly userCode = this.readState().user.Code;
  private readonly stored = LocalDbService.browseContacts(this.userCode);
  private readonly allSections = LocalDbService.getContacts(this.userCode);
  private readonly list = createRef<IndexedListHandle>();

  state: State = this.readStored();

  componentDidMount() {
    this.untilClosed(this.allSections.listen(() => this.setState(this.readStored())));
  }

  /** Before the first friend list there are not even empty sections. */
  private readStored(): State {
    const sections = this.stored.get();
    return {sections, isRead: sections.length > 0 || this.allSections.get().length > 0};
  }

  private readonly openSearch = () => {
    const sections = this.allSections.get();
    this.navPush('contactsSearch', {type: 0, contactsArr: sections.filter(({items}) => items.length)});
  };

  private readonly readFriends = () => {
    const {dispatch} = this.props;
    const store = (friends: FriendList) => {
      LocalDbService.updateContacts(this.userCode, friends, true);
      // The list may be older than what the user has changed meanwhile.
      dispatch(handleContactsRefresh(undefined, QUIETLY));
    };
    dispatch(doContactsGet(0, store, {done: () => this.list.current?.endRefresh()}));
  };

  private handleContactDetail(contact: Contact, onFriend: FriendLookUp['onFriend'], onFailure = showFailure) {
    const remove = () => this.remove(contact);
    lookUpFriend(this, contact.FriendUserCode, {
      noRepeat: true,
      onFriend,
      onStranger: () => tellNoFriend(this, remove),
      failCatch: (failure) =>
        failureCode(failure) === USER_GONE
          ? tell(this, {title: resultText(USER_GONE), confirmAction: remove})
          : onFailure(failure),
    });
  }

  private readonly open = (contact: Contact) =>
    this.handleContactDetail(
      contact,
      (friend) => this.navPush('friendDetail', {...contact, ...friend}),
      (failure) => openStoredChat(this, contact, failure),
    );

  private readonly onTransfer = (contact: Contact) =>
    transferFromList(this, (onFriend) => this.handleContactDetail(contact, onFriend));

  private readonly remove = ({FriendUserCode}: Contact) => this.props.dispatch(doDelete(FriendUserCode));

  render() {
    const {theme, msgNum, dispatch} = this.props;
    const {sections, isRead} = this.state;
    return (
      <View style={CommonStyles.container(theme)}>
        <ContactsBar theme={theme} page="chatContacts" />
        <AccountWatcher
          event={DEVICE_EVENTS.FRIENDS_CHANGED}
          onChange={(quietly) => dispatch(handleContactsRefresh(undefined, quietly))}
        />
        <FriendRows
          ref={this.list}
          theme={theme}
          data={sections}
          letterArr={sections.map(({header}) => header)}
          empty={isRead ? undefined : t('page.List_Loading')}
          renderHeader={
            <>
              <SearchEntry theme={theme} onPress={this.openSearch} />
              <ContactEntry
                theme={theme}
                icon={IMAGES.vq_friend_add}
                title={t('page.Friend_New')}
                count={msgNum}
                onPress={() => this.navPush('friendNew')}
              />
              <View style={ContactListStyles.ct_line(theme)} />
              <HelpdeskEntry theme={theme} onPress={() => dispatch(openServicePage(ServicePage.CHAT))} />
            </>
          }
          onRefresh={this.readFriends}
          onPress={this.open}
          onTransfer={this.onTransfer}
          onDelete={this.remove}
        />
      </View>
    );
  }
}
