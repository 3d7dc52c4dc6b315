import {onAppStateChange, onScreenLock} from '../../platform/appState';
import {onBackButton} from '../../platform/backButton';
import {reportError} from '../../platform/crashReports';
import {device} from '../../platform/device';
import {hotUpdate} from '../../platform/hotUpdate';
import {keepAwake} from '../../platform/keepAwake';
import {links} from '../../platform/links';
import {push} from '../../platform/push';
import {quickActions} from '../../platform/quickActions';
import type {AppStore} from '../store/state';
import {backButtonHandler, handleLinkInfo, handleShortcut, shortcutItems} from './deviceSignals';
import type {StartUp} from './startUp';

/** Connects the app to the device and runs the start-up. Returns what disconnects it. */
export function launch(store: AppStore, startUp: StartUp) {
  const ends = [
    hotUpdate.start(),
    quickActions.onChosen(handleShortcut),
    links.onAddress((address) => store.dispatch(handleLinkInfo(address))),
    onScreenLock(() => startUp.noteScreenLock()),
    onAppStateChange((isActive) => {
      push.clearNotifications();
      startUp.handleAppStateChange(isActive).catch(reportError);
    }),
  ];
  if (device.os === 'android') {
    keepAwake();
    ends.push(onBackButton(backButtonHandler(store)));
  }
  quickActions.setItems(shortcutItems());
  startUp.run().catch(reportError);
  return () => ends.forEach((end) => end());
}
