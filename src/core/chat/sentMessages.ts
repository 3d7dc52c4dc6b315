import {copyMedia, decodeAudio, isChatFile, removeMedia} from './chatMedia';
import {ChatTypes, type ChatMessage, type OtherKind} from './chatMessage';
import {ChatStore} from './chatStore';
import {noticeEvents} from './noticeEvents';

type Sent = {
  /** The row. */
  id: string;
  message: ChatMessage;
  userCode: string;
};

/** Stores what the user sent. It is stored at once, to keep its place in the chat; a copy of its file follows. */
export async function saveSentMessage({id, message, userCode}: Sent) {
  const store = (record: ChatMessage) => ChatStore.saveMessage(id, {...record, userCode}, false);
  const attach = (mediaPath: string | undefined) => {
    if (mediaPath && !ChatStore.updateMessage(message.id, {mediaPath})) removeMedia(mediaPath);
  };
  const {status, mediaPath, data} = message;

  switch (message.msgType) {
    case ChatTypes.message.text:
    case ChatTypes.message.redenvelope:
      store(message);
      break;
    case ChatTypes.message.image: {
      const isNew = store({...message, text: undefined, data: status === 'send_success' ? undefined : data});
      if (isNew && mediaPath && !isChatFile(mediaPath)) attach(await copyMedia('image', mediaPath));
      break;
    }
    case ChatTypes.message.voice:
      // A recording that is still to be sent needs its data for that.
      if (store({...message, data: status === 'send_going' ? data : undefined})) attach(await decodeAudio(data));
      break;
    case ChatTypes.message.system:
      noticeEvents(message, userCode).forEach(store);
      break;
    default:
      message.msgType satisfies OtherKind;
  }
}
