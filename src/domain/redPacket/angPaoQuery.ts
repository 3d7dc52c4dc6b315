import {AngPaoOpenType, claimStartOf} from '@/components/codes/angPaoStatus';
import {asRecord} from '@/core/chat/looseValues';
import {API_PATHS} from '@/core/network/apiPaths';
import {callApi, failureCode, type Failure, type RequestDescription} from '@/core/network/callApi';
import {showFailure} from '@/core/network/showFailure';
import {resultText, t} from '@/i18n';
import type {ClaimedAngPao, ClaimStart} from './redPacketParams';

const NOT_FOR_THIS_USER = 'E296';
const NOTHING_LEFT = 'E297';

type Queried = ClaimedAngPao & {UserReceiveInfo?: unknown};

type QueryHandlers = Pick<RequestDescription, 'noRepeat' | 'done' | 'dropped'> & {
  /** Opens a claim screen with these parameters. */
  open: (start: ClaimStart) => void;
  /** Shows that the packet is not for this user. */
  showAlert: (alert: {title: string; confirmTitle: string}) => void;
  /** The server knows the code. Runs before `open`, and also when the answer is empty. */
  onFound?: () => void;
  /** Any other failure, whose toast is showing. */
  onFailure?: (failure: Failure) => void;
};

/** Asks for the packet of a code, and decides in which state a claim screen opens on it. */
export function doAngPaoQuery(code: string, {open, showAlert, onFound, onFailure, ...options}: QueryHandlers) {
  return callApi<Queried | null, ClaimedAngPao | null>({
    api: API_PATHS.API_ANGPAO_QUERY,
    body: JSON.stringify({Code: code}),
    ...options,
    success(packet) {
      onFound?.();
      if (packet) open({...claimStartOf({...packet, UserReceiveInfo: asRecord(packet.UserReceiveInfo)}), code});
    },
    failCatch(failure) {
      if (typeof failure !== 'string' && failure.Status === NOTHING_LEFT) {
        open({type: AngPaoOpenType.Open_Start, angPaoInfo: failure.Data ?? {}, code});
      } else if (failureCode(failure) === NOT_FOR_THIS_USER) {
        showAlert({title: resultText(NOT_FOR_THIS_USER), confirmTitle: t('page.Common_Confirm')});
      } else {
        showFailure(failure);
        onFailure?.(failure);
      }
    },
  });
}
