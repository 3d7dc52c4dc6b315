import {useState} from 'react';
import {shallowEqual} from 'react-redux';
import {IndexedList, type IndexedListProps} from '@/components/lists/IndexedList';
import {ContactCell} from '@/components/people/ContactCell';
import {StatusUtil} from '@/components/transactions/statusUtil';
import type {Contact} from '@/core/database/schema';
import {useAppSelector} from '@/core/store/hooks';
import type {RootState} from '@/core/store/state';

export type ListedFriend = Pick<Contact, 'FriendUserCode'> &
  Partial<Pick<Contact, 'Name' | 'AvatarId' | 'AvatarImg' | 'AccessCode' | 'SignatureInfo'>>;

type FriendRowsProps<Friend> = Omit<IndexedListProps<Friend>, 'renderItem' | 'scrollEnabled'> & {
  onPress: (friend: Friend) => void;
  /** Without it no row swipes. */
  onDelete?: (friend: Friend) => void;
  onTransfer?: (friend: Friend) => void;
  /** The row of the user's own member does not swipe. */
  keepsMember?: boolean;
};

const superiorsOf = ({user: {RecommenUserId, MemberCode, AgentCode, MajorAgentCode}}: RootState) => ({
  RecommenUserId,
  MemberCode,
  AgentCode,
  MajorAgentCode,
});

/** Friends with their swipe actions. One row is open at a time, and the list stands still while one moves. */
export function FriendRows<Friend extends ListedFriend>(props: FriendRowsProps<Friend>) {
  const {onPress, onDelete, onTransfer, keepsMember, ...list} = props;
  const superiors = useAppSelector(superiorsOf, shallowEqual);
  const [openCode, setOpenCode] = useState<string>();
  const [scrollEnabled, setScrollEnabled] = useState(true);

  function press(friend: Friend) {
    setOpenCode(undefined);
    onPress(friend);
  }

  return (
    <IndexedList
      {...list}
      scrollEnabled={scrollEnabled}
      renderItem={(friend, _index, _section, _sectionId, rowId, rowCount) => {
        const {FriendUserCode, AccessCode} = friend;
        return (
          <ContactCell
            reConfirm
            theme={list.theme}
            title={friend.Name}
            alias={friend.SignatureInfo}
            avatarId={friend.AvatarId}
            avatarImg={friend.AvatarImg}
            icon={StatusUtil.getContactsRoleIcon({...superiors, FriendUserCode, AccessCode})}
            hasLine={rowId < rowCount - 1}
            disabled={!onDelete || (keepsMember && FriendUserCode === superiors.MemberCode)}
            isClose={FriendUserCode !== openCode}
            openCallback={() => setOpenCode(FriendUserCode)}
            scrollCallback={setScrollEnabled}
            tapCallback={() => press(friend)}
            deleteCallback={() => onDelete?.(friend)}
            onTransfer={() => onTransfer?.(friend)}
          />
        );
      }}
    />
  );
}
