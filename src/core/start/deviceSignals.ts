import {msSince} from '@/core/basics/dateUtil';
import {goBack} from '@/core/navigation/navActions';
import {canGoBack} from '@/core/navigation/navUtil';
import {Loading} from '@/core/overlay/Loading';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import {EventHub, OPEN_RED_PACKET} from '@/core/store/eventHub';
import type {AppStore, AppThunk} from '@/core/store/state';
import {t} from '@/i18n';
import {exitApp, leaveApp} from '@/platform/device/exitApp';
import {showNativeToast} from '@/platform/views/nativeToast';

const SECOND_BACK_PRESS_MS = 2000;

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
      // Only a new start ends maintenance.
      (app.maintain ? exitApp : leaveApp)();
    } else {
      lastBackPressed = Date.now();
      showNativeToast(t('page.Common_Android_Tip'));
    }
    return true;
  };
}
