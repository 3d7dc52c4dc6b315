import {pushRoute} from '@/core/navigation/navActions';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import {doAngPaoQuery} from '@/domain/redPacket/angPaoQuery';
import {links} from '@/platform/device/links';
import type {StoreAccess} from '../connection/chatSession';
import type {SessionView} from './sessionView';

/** Gives what opens the red packet whose code a link has left in the store. After a failure the code stays there. */
export function redPacketOpener({dispatch, getState}: StoreAccess, view: SessionView) {
  const beingAsked = new Set<string>();

  return function handleAngPaoReceive() {
    const code = getState().user.AngPaoCode;
    if (!code || beingAsked.has(code)) return;
    beingAsked.add(code);
    dispatch(
      doAngPaoQuery(code, {
        onFound() {
          // Another link may have come meanwhile.
          if (getState().user.AngPaoCode !== code) return;
          dispatch({type: ACTION_TYPES.APP_ANGPAO_CODE_UPDATE, payload: ''});
          links.carriedOut();
        },
        // Not through the filter for double taps: the code is gone by now, and a dropped step would lose the packet.
        open: (start) => dispatch(pushRoute('redReceive', start)),
        showAlert: (alert) => view.showAlert(alert),
        done: () => beingAsked.delete(code),
      }),
    );
  };
}
