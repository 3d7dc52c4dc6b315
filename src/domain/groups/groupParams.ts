import type {Sparse} from '@/core/store/userRecord';
import type {JoinRequests, ScannedGroup} from './groupRecords';

/** A friend, or somebody who stands among the friends as already chosen. `AvatarId` may hold a picture's path. */
export type Invitee = {FriendUserCode: string} & Sparse<{Name: string; AvatarId: number | string; AvatarImg: string}>;

declare module '@/core/navigation/params' {
  interface RouteParams {
    /** Shows the group of the `muc` slice: load it first, with `doMucInfoGet`. */
    mucDetail: NoParams;
    /** `memberArr` holds the chat's partner, and the other fields are his. */
    mucPre: {memberArr: Invitee[]} & Sparse<{UID: string; Currency: string; AccessCode: string}>;
    /** With `isMuc` the chosen join the group of the `muc` slice; else they and `memberArr` make a new chat. */
    mucSel: {memberArr?: Invitee[]; isMuc?: boolean};
    mucApply: ScannedGroup;
    /** The requests are those of the open chat's group. `isChat`: opened from the chat room. `callback`: all are decided. */
    mucConfirm: JoinRequests & {isChat: boolean; callback?: () => void};
  }
}
