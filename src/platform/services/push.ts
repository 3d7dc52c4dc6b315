import {
  OneSignal,
  type NotificationClickEvent,
  type NotificationWillDisplayEvent,
  type PushSubscriptionChangedState,
} from 'react-native-onesignal';
import type {Push, PushNotice} from './push.types';

/** The library throws when it is used before it has its key. */
let isStarted = false;

const whenStarted = (subscribe: () => () => void) => (isStarted ? subscribe() : () => {});

const toNotice = ({additionalData}: {additionalData?: object}, isAppInFocus: boolean): PushNotice => ({
  data: additionalData && {...additionalData},
  isAppInFocus,
});

export const push: Push = {
  start(key) {
    if (isStarted || !key) return;
    OneSignal.initialize(key);
    isStarted = true;
    OneSignal.Notifications.addEventListener('foregroundWillDisplay', (event: NotificationWillDisplayEvent) =>
      event.preventDefault(),
    );
    // Without the permission the app still works, only the tray stays empty.
    OneSignal.Notifications.requestPermission(false).catch(() => {});
  },
  clearNotifications() {
    if (isStarted) OneSignal.Notifications.clearAll();
  },
  onDeviceId: (listener) =>
    whenStarted(() => {
      const {pushSubscription} = OneSignal.User;
      let isListening = true;
      const tell = (id?: string | null) => isListening && id && listener(id);
      const changed = ({current}: PushSubscriptionChangedState) => void tell(current.id);
      pushSubscription.addEventListener('change', changed);
      // An id that cannot be read yet arrives as a change.
      pushSubscription.getIdAsync().then(tell, () => {});
      return () => {
        isListening = false;
        pushSubscription.removeEventListener('change', changed);
      };
    }),
  onReceived: (listener) =>
    whenStarted(() => {
      const received = ({notification}: NotificationWillDisplayEvent) => listener(toNotice(notification, true));
      OneSignal.Notifications.addEventListener('foregroundWillDisplay', received);
      return () => OneSignal.Notifications.removeEventListener('foregroundWillDisplay', received);
    }),
  onOpened: (listener) =>
    whenStarted(() => {
      // Only notices that came while the app was away reach the tray.
      const opened = ({notification}: NotificationClickEvent) => listener(toNotice(notification, false));
      OneSignal.Notifications.addEventListener('click', opened);
      return () => OneSignal.Notifications.removeEventListener('click', opened);
    }),
};
