import {isOneOf, sameCode, type Code} from '@/components/transactions/codeTable';
import type {Sparse, UserRecord} from '@/core/store/userRecord';
import type {ScanMode} from '@/domain/friends/friendParams';
import {IS_FRIEND, type SinglePlayerInfo} from '@/domain/friends/players';

/** What the server makes of a code's token. */
export type DecodedCode = Sparse<{QrType: Code; UID: string; UserId: string; GroupId: number}>;

type CodeUse = 'profile' | 'transfer' | 'ownTransfer' | 'kiosk' | 'group' | 'unknown';

const USER_CODES = [0, 1];
const KIOSK_CODE = 1000;

type Scan = ScanMode & {mayBeGroup: boolean; user: Pick<UserRecord, 'Code' | 'UID'>};

export function purposeOf({QrType, UID, UserId}: DecodedCode, {isFriend, isTransfer, mayBeGroup, user}: Scan): CodeUse {
  if (isTransfer) {
    if (!UID) return 'unknown';
    return isOneOf(UID, [user.UID, user.Code]) || sameCode(UserId, user.Code) ? 'ownTransfer' : 'transfer';
  }
  if (isOneOf(QrType, USER_CODES)) return 'profile';
  if (isFriend) return 'unknown';
  if (sameCode(QrType, KIOSK_CODE)) return 'kiosk';
  return mayBeGroup ? 'group' : 'unknown';
}

/** Whether the player lacks a verification that something on his profile would ask of him. */
export function lacksVerification(player: SinglePlayerInfo, {isFriend}: ScanMode): boolean {
  const mayBePaid = !isFriend && player.Status === IS_FRIEND;
  return !player.IsFriendRealName && Boolean(player.IsAddFriendRealName || (mayBePaid && player.IsTransferRealName));
}
