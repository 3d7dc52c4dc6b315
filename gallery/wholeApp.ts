import {DataCipher} from '@/core/basics/dataCipher';
import {ChatStore} from '@/core/chat/chatStore';
import {XmppClient} from '@/core/chat/xmppClient';
import {Writer} from '@/domain/chat/Writer';
import {startCrashReports} from '@/platform/services/crashReports';
import {AppRoot, store} from '@/root/AppRoot';

const insides = {store, ChatStore, XmppClient, DataCipher, Writer};

declare global {
  interface Window {
    app: typeof insides;
  }
}

/** `/?app` runs the app itself, with what has no screen within reach of the console and the tests as `window.app`. */
export function wholeApp() {
  startCrashReports();
  window.app = insides;
  return AppRoot;
}
