export type PushNotice = {
  /** The server's additional data, such as `PushType` and `UserCode`. */
  data?: Record<string, unknown>;
  /** Whether the app was in front when the notice came or was opened. */
  isAppInFocus: boolean;
};

/** Each `on…` returns what ends its subscription. */
export type Push = {
  /** From now on the system shows no banner while the app is in front. An empty key starts nothing. */
  start: (key: string) => void;
  /** Removes the app's notices from the system tray. Never throws. */
  clearNotifications: () => void;
  /** After `start`: tells the id under which the server reaches this device, when it is known and when it changes. */
  onDeviceId: (listener: (id: string) => void) => () => void;
  onReceived: (listener: (notice: PushNotice) => void) => () => void;
  onOpened: (listener: (notice: PushNotice) => void) => () => void;
};
