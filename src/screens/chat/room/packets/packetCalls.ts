import type {RedBagState} from '@/core/chat/chatMessageHelper';
import {API_PATHS} from '@/core/network/apiPaths';
import {callApi, type RequestDescription} from '@/core/network/callApi';
import type {Amount, Sparse} from '@/core/store/userRecord';
import type {RedPacketDetail} from '@/domain/redPacket/redPacketParams';

export type Share = Sparse<{ReceiveAmount: Amount; Currency: string}>;

/** What the user can do with a packet. */
export type PacketState = RedBagState & Sparse<{Currency: string; UserReceiveInfo: Pick<Share, 'ReceiveAmount'>}>;

type Handling = Pick<RequestDescription, 'loading' | 'failCatch' | 'done'>;

const aboutPacket =
  <Answer extends object>(api: string) =>
  (RedPacketId: string | undefined, success: (answer: Partial<Answer>) => void, handling?: Handling) =>
    callApi<Answer | null>({
      ...handling,
      api,
      body: JSON.stringify({RedPacketId}),
      success: (answer) => success(answer ?? {}),
    });

export const doRedBagGet = aboutPacket<PacketState>(API_PATHS.API_RED_BAG_GET);
export const doRedBagDetailGet = aboutPacket<RedPacketDetail & RedBagState>(API_PATHS.API_RED_BAG_DETAIL);
export const doRedBagOpen = aboutPacket<Share>(API_PATHS.API_RED_BAG_OPEN);
