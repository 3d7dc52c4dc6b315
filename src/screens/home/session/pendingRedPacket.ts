import {AngPaoOpenType, claimStartOf, type QueriedAngPao} from '@/components/codes/angPaoStatus';
import {asRecord} from '@/core/chat/looseValues';
import {pushRoute} from '@/core/navigation/navActions';
import {API_PATHS} from '@/core/network/apiPaths';
import {callApi, type RequestDescription, type Failure} from '@/core/network/callApi';
import {showFailure} from '@/core/network/showFailure';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import {resultText, t} from '@/i18n';
import type {StoreAccess} from '../connection/chatSession';
import type {SessionView} from './sessionView';

const NOT_FOR_THIS_USER = 'E296';
const NOTHING_LEFT = 'E297';

type QueryCallbacks = Pick<RequestDescription<QueriedAngPao | null, unknown>, 'success' | 'failCatch' | 'done'>;

const doAngPaoQuery = (Code: string, callbacks: QueryCallbacks) =>
  callApi({api: API_PATHS.API_ANGPAO_QUERY, body: JSON.stringify({Code}), ...callbacks});

/** Gives what opens the red packet whose code a link has left in the store. After a failure the code stays there. */
export function redPacketOpener({dispatch, getState}: StoreAccess, view: SessionView) {
  const beingAsked = new Set<string>();

  return function handleAngPaoReceive() {
    const code = getState().user.AngPaoCode;
    if (!code || beingAsked.has(code)) return;
    // Not through the filter for double taps: the code is gone by now, and a dropped step would lose the packet.
    const open = (start: object) => dispatch(pushRoute('redReceive', {...start, code}));

    function success(packet: QueriedAngPao | null) {
      // Another link may have come meanwhile.
      if (getState().user.AngPaoCode === code) dispatch({type: ACTION_TYPES.APP_ANGPAO_CODE_UPDATE, payload: ''});
      if (!packet) return;
      const claim = asRecord(packet.UserReceiveInfo);
      open(claimStartOf({...packet, UserReceiveInfo: claim}));
    }

    function failCatch(failure: Failure) {
      const {Status, Data} = typeof failure === 'string' ? {Status: failure, Data: null} : failure;
      if (Status === NOTHING_LEFT) open({type: AngPaoOpenType.Open_Start, angPaoInfo: Data ?? {}});
      else if (Status !== NOT_FOR_THIS_USER) showFailure(failure);
      else view.showAlert({title: resultText(Status), confirmTitle: t('page.Common_Confirm')});
    }

    beingAsked.add(code);
    dispatch(doAngPaoQuery(code, {success, failCatch, done: () => beingAsked.delete(code)}));
  };
}
