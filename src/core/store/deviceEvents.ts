/** Signals that any number of screens may listen to. They carry no data: a listener reads afresh what it shows. */
export const DEVICE_EVENTS = {
  /** A credit player was created, or their status, alias or credit changed. */
  CREDIT_CONTACTS_REFRESH_EVENT: 'credit_contacts_refresh_event',
  /** A bank card was added or deleted. */
  BANK_LIST_REFRESH: 'bank_List_refresh',
  /** The chat is connected and every room is joined. */
  CHAT_ONLINE: 'online',
  /** The user has turned to the games tab, which then shows all games. */
  GAMES_ALL: 'GAMES_ALL',
  /** Money may have moved, an order gone on or the name been verified: a notice says so, or the app was away. */
  ACCOUNT_CHANGED: 'account_changed',
  /** Friends or friend requests may have changed: a notice says so, or the app was away. */
  FRIENDS_CHANGED: 'friends_changed',
} as const;

export type DeviceEvent = (typeof DEVICE_EVENTS)[keyof typeof DEVICE_EVENTS];

let listeners: readonly {event: DeviceEvent; listener: () => void}[] = [];

export function emitDeviceEvent(event: DeviceEvent): void {
  listeners.forEach((entry) => entry.event === event && entry.listener());
}

/** Calls the listener at every such event, until the function that it returns is called. */
export function onDeviceEvent(event: DeviceEvent, listener: () => void): () => void {
  const added = {event, listener};
  listeners = [...listeners, added];
  return () => {
    listeners = listeners.filter((entry) => entry !== added);
  };
}
