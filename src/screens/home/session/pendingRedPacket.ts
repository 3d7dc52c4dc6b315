import {pushRoute} from '@/core/navigation/navActions';
import {isInGame} from '@/core/navigation/navUtil';
import {failureCode, isOutOfReach} from '@/core/network/callApi';
import {Toast} from '@/core/overlay/Toast';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import {doAngPaoQuery} from '@/domain/redPacket/angPaoQuery';
import {ownText} from '@/i18n';
import {links} from '@/platform/device/links';
import type {StoreAccess} from '../connection/chatSession';
import type {SessionView} from './sessionView';

/** The platform may answer otherwise a moment later: too many requests, and a failure of its own. */
const PASSING: readonly string[] = ['E282', 'E100'];

/**
 * Opens the red packet whose code a link has left in the store. The code stays there until the platform has answered, for
 * the next start or link. Only a packet that was announced also opens at the end of a game, or once the network is back.
 */
export function redPacketOpener({dispatch, getState}: StoreAccess, view: SessionView) {
  const beingAsked = new Set<string>();
  let announced = '';
  /** A question that was under way when the network came back may have gone out before, and get no answer. */
  let isAskedTooEarly = false;
  const isHidden = () => isInGame(getState().nav);
  const announce = (code: string) => {
    announced = code;
    Toast.showSuccess({title: ownText('packetWaits')});
  };
  const forget = (code: string) => {
    // Another link may have come meanwhile.
    if (getState().user.AngPaoCode !== code) return;
    announced = '';
    dispatch({type: ACTION_TYPES.APP_ANGPAO_CODE_UPDATE, payload: ''});
    links.carriedOut();
  };
  const whenSeen = (code: string, step: () => void) => {
    if (isHidden()) return announce(code);
    forget(code);
    step();
  };

  function handleAngPaoReceive() {
    const code = getState().user.AngPaoCode;
    if (!code || beingAsked.has(code)) return;
    if (isHidden()) return announce(code);
    beingAsked.add(code);
    dispatch(
      doAngPaoQuery(code, {
        onFound: () => isHidden() || forget(code),
        // Not through the filter for double taps: the code is gone by now, and a dropped step would lose the packet.
        open: (start) => whenSeen(code, () => dispatch(pushRoute('redReceive', start))),
        showAlert: (alert) => whenSeen(code, () => view.showAlert(alert)),
        onFailure: (failure) => isOutOfReach(failure) || PASSING.includes(failureCode(failure)) || forget(code),
        done() {
          beingAsked.delete(code);
          if (isAskedTooEarly) openAnnounced();
        },
      }),
    );
  }
  function openAnnounced() {
    isAskedTooEarly = beingAsked.has(announced);
    if (announced && announced === getState().user.AngPaoCode && !isHidden()) handleAngPaoReceive();
  }
  return {handleAngPaoReceive, openAnnounced};
}
