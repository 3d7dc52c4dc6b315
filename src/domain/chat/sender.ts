import type {Sender} from '@/core/chat/chatMessage';
import type {RootState} from '@/core/store/state';

type User = RootState['user'];

export const ownAvatar = ({AvatarImg, AvatarId}: User) => AvatarImg || String(AvatarId ?? '');

/** The `fromUser` of what the user writes. */
export function senderOf(user: User) {
  const sender: Sender = {
    userId: user.CurrentAccount,
    userCode: user.Code,
    displayName: user.NickName ?? '',
    avatarPath: ownAvatar(user),
  };
  return JSON.stringify(sender);
}
