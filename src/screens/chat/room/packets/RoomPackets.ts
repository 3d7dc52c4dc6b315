import type {Bubble} from '@/core/chat/bubbleFactory';
import {ChatTypes, readExtras} from '@/core/chat/chatMessage';
import {ChatMessageHelper, type RedBagState} from '@/core/chat/chatMessageHelper';
import type {OpenChat} from '@/core/chat/chatRow';
import {ChatStore} from '@/core/chat/chatStore';
import {messageList} from '@/core/chat/messageList';
import {pushRoute} from '@/core/navigation/navActions';
import type {Opener} from '@/core/navigation/opener';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import {EventHub} from '@/core/store/eventHub';
import {partnerName} from '@/domain/chat/partner';
import {Writer} from '@/domain/chat/Writer';
import {t} from '@/i18n';
import {doRedBagDetailGet, doRedBagGet, type PacketState} from './packetCalls';
import type {DialogStatus, RedBagInfo} from './RedPacketDialog';

/** A received message is stored under the receiver's code and this much of its own id. */
const GUID_LENGTH = 36;
const SENT_TO_ONE = 1;

type Packet = Pick<Bubble, 'msgId' | 'isOutgoing'>;

function dialogStatus({IsReceive, SurplusNumber, IsExpire}: PacketState): DialogStatus {
  if (IsReceive) return 'opened';
  if (SurplusNumber === 0) return 'noneLeft';
  return IsExpire ? 'expired' : 'closed';
}

const canBeGrabbed = (state: PacketState) => dialogStatus(state) === 'closed' && (state.SurplusNumber ?? 0) > 0;

function tellOfOpening(writer: Writer, {isMuc}: OpenChat, {msgId, extras, fromUser, isOutgoing}: Bubble) {
  const notice = {
    actionType: ChatTypes.system.red_bag_update,
    extras: {type: ChatTypes.system.red_envelope, id: extras?.id, redMsgId: msgId},
    isMuc,
    redUser: fromUser.displayName,
    redUserCode: isMuc ? fromUser.userId : undefined,
  };
  writer.notice(notice, !isOutgoing);
}

/** What taps on red packets, and on the lines about them, do in a chat room. */
export class RoomPackets {
  constructor(
    /** The room, for as long as it shows the chat that is open now. */
    private readonly here: () => Opener,
    private readonly showDialog: (info: RedBagInfo | undefined) => void,
  ) {}

  private get dispatch() {
    return this.here().props.dispatch;
  }

  handleRedBagClick(chat: OpenChat, bubble: Bubble) {
    const id = bubble.extras?.id;
    const applyDetails = (details: RedBagState) => this.handleRedBagStatusUpdate(chat, bubble, details);
    if (bubble.isOutgoing && !chat.isMuc) return this.openDetails(id, applyDetails);

    const here = this.here();
    this.dispatch(
      doRedBagGet(id, (state) => {
        if (!here.isOnTop()) return;
        if (bubble.isOutgoing && !canBeGrabbed(state)) return this.openDetails(id, applyDetails, false);
        if (!canBeGrabbed(state)) this.handleOutcome(chat, bubble, state);
        this.openDialog(chat, bubble, state);
      }),
    );
  }

  handleRedBagEventClick(chat: OpenChat, {extras}: Bubble) {
    const stored = ChatStore.getMessage(extras?.redMsgId?.slice(-GUID_LENGTH) ?? '');
    if (stored?.msgType !== ChatTypes.message.redenvelope || !stored.chat) return this.openDetails(extras?.id);
    const packet = {msgId: stored.id, isOutgoing: true};
    this.openDetails(readExtras(stored.extras)?.id, (details) => this.handleRedBagStatusUpdate(chat, packet, details));
  }

  readonly openDetails = (id: string | undefined, apply?: (details: RedBagState) => void, loading = true) => {
    const here = this.here();
    const open = doRedBagDetailGet(
      id,
      (details) => {
        apply?.(details);
        this.closeDialog();
        const route = details.RedPackSendType === SENT_TO_ONE ? 'redPacketDetail' : 'redPacketGroupDetail';
        if (here.isOnTop()) this.dispatch(pushRoute(route, details));
      },
      {loading},
    );
    this.dispatch(open);
  };

  readonly closeDialog = () => this.showDialog(undefined);

  private openDialog(chat: OpenChat, bubble: Bubble, state: PacketState) {
    const {fromUser, extras} = bubble;
    // The writer is the user who presses, whoever has signed in when the answer comes.
    const writer = new Writer(chat, this.dispatch);
    const info: RedBagInfo = {
      avatarPath: fromUser.avatarPath,
      nickName: chat.isMuc ? fromUser.displayName : partnerName(chat),
      currency: state.Currency,
      redId: extras?.id,
      amount: state.UserReceiveInfo?.ReceiveAmount ?? 0,
      RedPacketName: extras?.content ?? '',
      status: dialogStatus(state),
    };
    EventHub.addRedBagListeners(info, (refusal) => {
      this.handleOutcome(chat, bubble, refusal ?? {IsReceive: true});
      if (!refusal) tellOfOpening(writer, chat, bubble);
    });
    this.showDialog(info);
  }

  /** The row counts other senders' packets until they have a status line. */
  private handleOutcome(chat: OpenChat, bubble: Bubble, state: RedBagState) {
    if (this.handleRedBagStatusUpdate(chat, bubble, state) && !bubble.isOutgoing)
      this.dispatch({type: ACTION_TYPES.CHAT_RED_BAG_NUMBER_UPDATE, payload: {id: chat.id}});
  }

  /** A status line is written once. Says whether this was that time. */
  private handleRedBagStatusUpdate(chat: OpenChat, {msgId, isOutgoing}: Packet, state: RedBagState) {
    const extras = readExtras(ChatStore.getMessage(msgId)?.extras);
    const status = ChatMessageHelper.getRedBagStatus(state, Boolean(chat.isMuc), isOutgoing);
    if (!extras || extras.status || !status) return false;
    ChatStore.updateMessage(msgId, {extras: JSON.stringify({...extras, status})});
    const texts = {
      content: ChatMessageHelper.getRedBagDefault(extras.content),
      status: t(`page.${status}`),
      subInfo: t('page.RedBag'),
    };
    messageList.update(msgId, {extras: {...extras, ...texts}});
    return true;
  }
}
