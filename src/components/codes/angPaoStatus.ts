import {exact, type Amount} from '@/components/money/amount';
import {isOneOf, type Code} from '@/components/transactions/codeTable';

const Finished: readonly number[] = [2, 3, 4];
const OpenStatus: readonly number[] = [1, 2, 3];

/** The `Status` of a red packet. */
export const AngPaoStatus = {
  /** Not yet paid for. */
  NotDeducted: 0,
  InProgress: 1,
  ReceivedAll: 2,
  /** Expired, and the rest returned to the sender. */
  ExpiredReturn: 3,
  Return: 4,
  /** Set by the app: the viewer has claimed a share. */
  Custom_Received_Self: 101,
  /** Set by the app: the viewer's claim gave nothing. */
  Custom_Received_Zero: 102,
  /** The states in which nothing more can be claimed. */
  Finished,
} as const;

export const isFinished = ({IsExpire, Status}: {IsExpire?: boolean | null; Status?: Code}) =>
  !!IsExpire || isOneOf(Status, Finished);

/** The state of a claim screen. */
export const AngPaoOpenType = {
  /** The code is being entered. */
  NotOpened: 0,
  /** The closed packet is shown. */
  Open_Start: 1,
  Open_Progress: 2,
  Open_Fail: 3,
  /** The states that show the packet. */
  OpenStatus,
  Opened: 10,
} as const;

export type AngPaoOpenState = (typeof AngPaoOpenType)[Exclude<keyof typeof AngPaoOpenType, 'OpenStatus'>];

export type QueriedAngPao = {
  Status?: number | null;
  IsExpire?: boolean | null;
  /** The viewer's own claim, if they made one before. */
  UserReceiveInfo?: {ReceiveAmount?: Amount | null} | null;
};

/** The route parameters with which a claim screen opens on a packet that was asked for by its code. */
export function claimStartOf<Packet extends QueriedAngPao>(
  packet: Packet,
): {type: AngPaoOpenState; angPaoInfo: Packet & {ReceiveAmount?: Amount | null}} {
  const claim = packet.UserReceiveInfo;
  if (!claim)
    return {type: isFinished(packet) ? AngPaoOpenType.Open_Fail : AngPaoOpenType.Open_Start, angPaoInfo: packet};
  const gaveNothing = exact(claim.ReceiveAmount).isZero();
  const Status = gaveNothing ? AngPaoStatus.Custom_Received_Zero : AngPaoStatus.Custom_Received_Self;
  return {
    type: gaveNothing ? AngPaoOpenType.Open_Fail : AngPaoOpenType.Opened,
    angPaoInfo: {...packet, ...claim, Status},
  };
}

const STATUS_BY_REFUSAL = new Map<string, number>([
  ['E297', AngPaoStatus.Custom_Received_Zero],
  ['E294', AngPaoStatus.Return],
]);

/** The `Status` that a packet takes when its claim is refused with this result code; most codes leave it alone. */
export const statusAfterRefusal = (resultCode: string) => STATUS_BY_REFUSAL.get(resultCode);
