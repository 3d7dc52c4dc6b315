import {msSince} from '@/core/basics/dateUtil';
import {goBack} from '@/core/navigation/navActions';
import {canGoBack} from '@/core/navigation/navUtil';
import {Loading} from '@/core/overlay/Loading';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import {EventHub, OPEN_RED_PACKET} from '@/core/store/eventHub';
import type {AppStore, AppThunk} from '@/core/store/state';
import {t, translations} from '@/i18n';
import {deviceLanguages} from '@/platform/device/deviceLanguages';
import {exitApp} from '@/platform/device/exitApp';
import type {QuickAction} from '@/platform/device/quickActions.types';
import {showNativeToast} from '@/platform/views/nativeToast';

const SHORTCUT_LANGUAGES = ['zh', 'ms', 'th', 'id'] as const;
const SECOND_BACK_PRESS_MS = 2000;

/** The shortcuts stand on the home screen, so they speak the device's language and not the app's. */
export function shortcutItems(): QuickAction[] {
  const [preferred = ''] = deviceLanguages();
  const {page} = translations[SHORTCUT_LANGUAGES.find((code) => preferred.includes(code)) ?? 'en'];
  return [
    {type: 'Scan', title: page.Common_Scan, icon: 'scanning'},
    {type: 'Code', title: page.Common_Code, icon: 'modular'},
  ];
}

export function handleShortcut(type: string) {
  if (type === 'Scan' || type === 'Code') EventHub.emitQuickActionListener(type);
}

/** Messengers append marks of their own to the links that they pass on. */
const PACKET_CODE = /apcode=([a-z\d]+)/i;

/** Keeps the red-packet code that a link carries. Before a sign-in it waits in the store. */
export const handleLinkInfo =
  (address: string): AppThunk =>
  (dispatch, getState) => {
    const code = PACKET_CODE.exec(address)?.[1];
    if (!code) return;
    dispatch({type: ACTION_TYPES.APP_ANGPAO_CODE_UPDATE, payload: code});
    if (getState().user.Token) EventHub.emiteHomeAction(OPEN_RED_PACKET);
  };

/** Android's back button, where no dialog takes it. On the first screen it takes two presses to leave the app. */
export function backButtonHandler(store: AppStore) {
  let lastBackPressed = -Infinity;
  return function onBackAndroid() {
    const {app, nav} = store.getState();
    // The screens under the maintenance page will not show again.
    if (!app.maintain && canGoBack(nav)) {
      // The request goes on. A second payment of its kind is refused until it has ended.
      Loading.hidden(true);
      store.dispatch(goBack());
    } else if (msSince(lastBackPressed) <= SECOND_BACK_PRESS_MS) {
      exitApp();
    } else {
      lastBackPressed = Date.now();
      showNativeToast(t('page.Common_Android_Tip'));
    }
    return true;
  };
}
