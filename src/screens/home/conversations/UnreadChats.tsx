import {useMemo, useSyncExternalStore} from 'react';
import {View} from 'react-native';
import {shallowEqual} from 'react-redux';
import {FixedRows} from '@/components/lists/FixedRows';
import {isCreditUser} from '@/components/transactions/records';
import {getDateFromChatMsg} from '@/core/chat/chatDates';
import {ChatMessageHelper} from '@/core/chat/chatMessageHelper';
import {readTime, type ChatRow} from '@/core/chat/chatRow';
import {unreadIn} from '@/core/chat/xmppState';
import {LocalDbService} from '@/core/database/localDbService';
import {AvatarSource} from '@/core/look/avatarSource';
import type {ThemeKey} from '@/core/look/palettes';
import {useAppSelector} from '@/core/store/hooks';
import type {RootState} from '@/core/store/state';
import {partnerName} from '@/domain/chat/partner';
import {groupLabel} from '@/domain/groups/groupRows';
import {ChatListCell, ROW_HEIGHT} from './ChatListCell';

type UnreadChatsProps = {theme: ThemeKey; onOpen: (row: ChatRow) => void};

/** The half row tells that there are more. */
const ROWS_IN_SIGHT = 3.5;

const NONE: ChatRow[] = [];

/** The newest first: after an absence they come in the order of their rooms. */
const unreadChats = ({xmpp: {chatList, totalUnReadNum}}: RootState) =>
  totalUnReadNum > 0
    ? chatList.filter((row) => unreadIn(row) > 0).sort((a, b) => b.timeStamp.localeCompare(a.timeStamp))
    : NONE;

/** The chats that wait to be read. They scroll by themselves, so that many of them do not bury what stands below. */
export function UnreadChats({theme, onOpen}: UnreadChatsProps) {
  const chats = useAppSelector(unreadChats, shallowEqual);
  if (!chats.length) return null;
  return (
    <View style={{height: Math.min(chats.length, ROWS_IN_SIGHT) * ROW_HEIGHT}}>
      <FixedRows
        rows={chats.map((_, index) => ({top: index * ROW_HEIGHT, height: ROW_HEIGHT}))}
        renderRow={(index) => {
          const row = chats[index];
          return row && <UnreadChat theme={theme} row={row} onPress={() => onOpen(row)} />;
        }}
        bounces={false}
        footerHeight={0}
        empty={null}
      />
    </View>
  );
}

/** Credit users have no friends to tell from others. */
function useIsStranger({isMuc, isUnproven, chatCode}: ChatRow) {
  const {Code, UserType} = useAppSelector(({user}) => user);
  const contacts = useMemo(() => LocalDbService.getContacts(Code), [Code]);
  const isFriend = useSyncExternalStore(
    contacts.listen,
    () => isMuc > 0 || (!isUnproven && LocalDbService.getContact(Code, chatCode) !== undefined),
  );
  return !isFriend && !isCreditUser(UserType);
}

function UnreadChat({theme, row, onPress}: {theme: ThemeKey; row: ChatRow; onPress: () => void}) {
  const {isMuc, avatars, message, timeStamp, unReadNum} = row;
  const time = readTime(timeStamp);
  const about = isMuc
    ? {title: groupLabel(row), avatars: avatars || '0'}
    : {title: partnerName(row), icon: AvatarSource.getAvatar(avatars || 0)};
  return (
    <ChatListCell
      {...about}
      isStranger={useIsStranger(row)}
      theme={theme}
      scrollEnabled={false}
      time={time && getDateFromChatMsg(time)}
      msg={ChatMessageHelper.getMessageDisplay(message)}
      unReadNum={unReadNum}
      tapCallback={onPress}
    />
  );
}
