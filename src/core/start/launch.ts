import type {AppStore} from '@/core/store/state';
import {onAppStateChange, onScreenLock} from '@/platform/device/appState';
import {onBackButton} from '@/platform/device/backButton';
import {device} from '@/platform/device/device';
import {links} from '@/platform/device/links';
import {quickActions} from '@/platform/device/quickActions';
import {reportError} from '@/platform/services/crashReports';
import {hotUpdate} from '@/platform/services/hotUpdate';
import {push} from '@/platform/services/push';
import {backButtonHandler, handleLinkInfo, handleShortcut} from './deviceSignals';
import {shortcutItems} from './shortcutItems';
import type {StartUp, StartView} from './startUp';

/** Connects the app to the device and runs the start-up. Returns what disconnects it. */
export function launch(store: AppStore, startUp: StartUp, view: StartView) {
  hotUpdate.start();
  const ends = [
    quickActions.onChosen(handleShortcut),
    links.onAddress((address) => store.dispatch(handleLinkInfo(address))),
    onScreenLock(() => startUp.noteScreenLock()),
    onAppStateChange((isActive) => {
      push.clearNotifications();
      startUp.handleAppStateChange(isActive).catch(reportError);
    }),
  ];
  if (device.os === 'android') ends.push(onBackButton(backButtonHandler(store)));
  quickActions.setItems(shortcutItems());
  startUp.run(view).catch(reportError);
  return () => ends.forEach((end) => end());
}
