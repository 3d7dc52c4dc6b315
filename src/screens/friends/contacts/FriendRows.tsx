import {memo, useMemo, useState} from 'react';
import {shallowEqual} from 'react-redux';
import {IndexedList, type IndexedListProps} from '@/components/lists/IndexedList';
import {ContactCell, type ContactCellProps} from '@/components/people/ContactCell';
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

  const actions = useMemo<RowActions<Friend>>(
    () => ({
      press(friend) {
        setOpenCode(undefined);
        onPress(friend);
      },
      open: (friend) => setOpenCode(friend.FriendUserCode),
      remove: (friend) => onDelete?.(friend),
      transfer: (friend) => onTransfer?.(friend),
      allowScroll: setScrollEnabled,
    }),
    [onPress, onDelete, onTransfer],
  );

  return (
    <IndexedList
      {...list}
      scrollEnabled={scrollEnabled}
      renderItem={(friend, _index, _section, _sectionId, rowId, rowCount) => {
        const {FriendUserCode, AccessCode} = friend;
        return (
          <FriendRow
            theme={list.theme}
            friend={friend}
            actions={actions}
            icon={StatusUtil.getContactsRoleIcon({...superiors, FriendUserCode, AccessCode})}
            hasLine={rowId < rowCount - 1}
            disabled={!onDelete || (keepsMember && FriendUserCode === superiors.MemberCode)}
            isClose={FriendUserCode !== openCode}
          />
        );
      }}
    />
  );
}

/** Methods, so that a row takes the actions of any kind of friend. */
type RowActions<Friend> = {
  press(friend: Friend): void;
  open(friend: Friend): void;
  remove(friend: Friend): void;
  transfer(friend: Friend): void;
  allowScroll: (mayScroll: boolean) => void;
};

type FriendRowProps = Pick<ContactCellProps, 'theme' | 'icon' | 'hasLine' | 'disabled' | 'isClose'> & {
  friend: ListedFriend;
  actions: RowActions<ListedFriend>;
};

/** The list is drawn again as a swipe begins, and that must not hold up the finger. */
const FriendRow = memo(function FriendRow({friend, actions, ...look}: FriendRowProps) {
  return (
    <ContactCell
      {...look}
      reConfirm
      title={friend.Name}
      alias={friend.SignatureInfo}
      avatarId={friend.AvatarId}
      avatarImg={friend.AvatarImg}
      openCallback={() => actions.open(friend)}
      scrollCallback={actions.allowScroll}
      tapCallback={() => actions.press(friend)}
      deleteCallback={() => actions.remove(friend)}
      onTransfer={() => actions.transfer(friend)}
    />
  );
});
