import {getMessageDisplay, getMessageShow} from './messagePreview';
import {saveMessageReceive} from './receivedMessages';
import {getRedBagDefault, getRedBagStatus, setRedBagGreetings, type RedBagGreetings} from './redBagTexts';
import {saveSentMessage} from './sentMessages';

/** What lies between chat messages, the chat store and the chat room's list. */
export const ChatMessageHelper = {
  getMessageShow,
  getMessageDisplay,
  getRedBagStatus,
  getRedBagDefault,
  saveMessage: saveSentMessage,
  saveMessageReceive,
  /** Start-up sets it when the configuration arrives. */
  set redDefault(greetings: RedBagGreetings) {
    setRedBagGreetings(greetings);
  },
};
