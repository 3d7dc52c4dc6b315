import {XmppClient} from '@/core/chat/xmppClient';
import type {AppThunk} from '@/core/store/state';
import type {UserRecord} from '@/core/store/userRecord';

export const MucRoomAddress = (room: string, {GroupDoMain}: Pick<UserRecord, 'GroupDoMain'>) =>
  `${room}@${GroupDoMain}`;

/** Whether the user has left the room, or it won't have him yet, as while it starts. */
export const isOutsideRoom = (room: string, user: UserRecord) =>
  XmppClient.left.has(MucRoomAddress(room, user).toLowerCase());

const atRoom =
  (step: 'activeRoom' | 'quiteRoom') =>
  (room: string): AppThunk =>
  (_, getState) => {
    const {user} = getState();
    XmppClient[step](user.CurrentAccount, user.Code, MucRoomAddress(room, user));
  };

export const enterRoom = atRoom('activeRoom');
export const leaveRoom = atRoom('quiteRoom');
