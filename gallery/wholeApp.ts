import {ChatStore} from '../src/core/chat/chatStore';
import {XmppClient} from '../src/core/chat/xmppClient';
import {DataCipher} from '../src/core/network/dataCipher';
import {startCrashReports} from '../src/platform/crashReports';
import {AppRoot, store} from '../src/root/AppRoot';

const insides = {store, ChatStore, XmppClient, DataCipher};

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
