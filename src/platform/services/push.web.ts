import {settings} from '../appRecord';
import {keyValue} from '../storage/keyValue';
import {reportError} from './crashReports';
import type {Push, PushNotice} from './push.types';

const DEVICE_ID_KEY = 'PUSH_DEVICE_ID';
const RECONNECT_MS = 5000;

type Frame = {event: 'received' | 'opened'; data: PushNotice['data']};

const idListeners = new Set<(id: string) => void>();
const noticeListeners = {
  received: new Set<(notice: PushNotice) => void>(),
  opened: new Set<(notice: PushNotice) => void>(),
};
let isStarted = false;
/** Set once the server can reach this browser under it. */
let connectedId: string | undefined;

function subscribe<Listener>(listeners: Set<Listener>, listener: Listener) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/** A browser that stores nothing is a new device at every start. */
async function deviceId() {
  const stored = await keyValue.get(DEVICE_ID_KEY).catch(reportError);
  const id = stored ?? crypto.getRandomValues(new Uint32Array(3)).join('-');
  if (!stored) await keyValue.set(DEVICE_ID_KEY, id).catch(reportError);
  return id;
}

function connect(id: string) {
  const socket = new WebSocket(`${settings.apiHost.replace(/^http/, 'ws')}/push?device=${id}`);
  socket.onopen = () => {
    connectedId = id;
    idListeners.forEach((listener) => listener(id));
  };
  socket.onmessage = (message: MessageEvent<string>) => {
    const {event, data} = JSON.parse(message.data) as Frame;
    const isAppInFocus = event === 'received' && document.visibilityState === 'visible';
    noticeListeners[event].forEach((listener) => listener({data, isAppInFocus}));
  };
  socket.onclose = () => setTimeout(() => connect(id), RECONNECT_MS);
}

/** In the browser the simulated platform stands in for the push service, over a socket of its own. */
export const push: Push = {
  start(key) {
    if (isStarted || !key) return;
    isStarted = true;
    void deviceId().then(connect);
  },
  clearNotifications() {},
  onDeviceId(listener) {
    if (connectedId) listener(connectedId);
    return subscribe(idListeners, listener);
  },
  onReceived: (listener) => subscribe(noticeListeners.received, listener),
  onOpened: (listener) => subscribe(noticeListeners.opened, listener),
};
