import {View} from 'react-native';
import {ChatSections} from '@/components/lists/chatSections';
import {IndexedList} from '@/components/lists/IndexedList';
import {SearchEntry} from '@/components/people/ContactEntry';
import type {ChatRow} from '@/core/chat/chatRow';
import {ChatStore} from '@/core/chat/chatStore';
import {CommonStyles} from '@/core/look/commonStyles';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {ContactsBar} from '@/domain/groups/ContactsBar';
import {GroupCell} from '@/domain/groups/GroupCell';
import {openGroup} from '@/domain/groups/groupRows';

const GROUP_SEARCH = 1;

type State = {groups: ChatRow[]};

/** The second page of the contacts tab: the user's groups from A to Z. */
export class MucListScreen extends BaseScreen<'mucContacts', object, State> {
  private readonly stored = ChatStore.getMucList(this.readState().user.Code);

  state: State = {groups: this.stored.get()};

  componentDidMount() {
    this.untilClosed(this.stored.listen(() => this.setState({groups: this.stored.get()})));
  }

  render() {
    const {theme} = this.props;
    const sections = ChatSections.getSortData(this.state.groups, 'chatName').filter(({items}) => items.length);
    return (
      <View style={CommonStyles.container(theme)}>
        <ContactsBar theme={theme} page="mucContacts" />
        <IndexedList
          theme={theme}
          data={sections}
          letterArr={sections.map(({header}) => header)}
          renderHeader={
            <SearchEntry
              theme={theme}
              onPress={() => this.navPush('contactsSearch', {type: GROUP_SEARCH, contactsArr: sections})}
            />
          }
          renderItem={(row, _index, _section, _sectionId, rowId, rowCount) => (
            <GroupCell theme={theme} row={row} hasLine={rowId < rowCount - 1} onPress={() => openGroup(this, row)} />
          )}
        />
      </View>
    );
  }
}
