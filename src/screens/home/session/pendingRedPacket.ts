import {pushRoute} from '@/core/navigation/navActions';
import {isInGame} from '@/core/navigation/navUtil';
import {Toast} from '@/core/overlay/Toast';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import {doAngPaoQuery} from '@/domain/redPacket/angPaoQuery';
import {shownLanguage, type LanguageCode} from '@/i18n';
import {links} from '@/platform/device/links';
import type {StoreAccess} from '../connection/chatSession';
import {isOutOfReach} from '../connection/retrying';
import type {SessionView} from './sessionView';

const WAITS_FOR_GAME: Record<LanguageCode, string> = {
  en: 'The Ang Pao will open when you leave the game',
  zh: '红包将在您退出游戏后打开',
  ms: 'Angpau akan dibuka apabila anda keluar dari permainan',
  th: 'อั่งเปาจะเปิดเมื่อคุณออกจากเกม',
  id: 'Angpao akan terbuka setelah Anda keluar dari permainan',
  vi: 'Lì xì sẽ mở khi bạn thoát khỏi trò chơi',
};

/**
 * Gives what opens the red packet whose code a link has left in the store. The code stays there until the platform has
 * answered: every game that ends asks for what is left.
 */
export function redPacketOpener({dispatch, getState}: StoreAccess, view: SessionView) {
  const beingAsked = new Set<string>();
  const isHidden = () => isInGame(getState().nav);
  // The end of the game asks again.
  const announce = () => Toast.showSuccess({title: WAITS_FOR_GAME[shownLanguage()]});
  const carriedOut = (code: string) => {
    // Another link may have come meanwhile, or a game have opened.
    if (getState().user.AngPaoCode !== code || isHidden()) return;
    dispatch({type: ACTION_TYPES.APP_ANGPAO_CODE_UPDATE, payload: ''});
    links.carriedOut();
  };
  const whenSeen = (code: string, step: () => void) => {
    if (isHidden()) return announce();
    carriedOut(code);
    step();
  };

  return function handleAngPaoReceive() {
    const code = getState().user.AngPaoCode;
    if (!code || beingAsked.has(code)) return;
    if (isHidden()) return announce();
    beingAsked.add(code);
    dispatch(
      doAngPaoQuery(code, {
        onFound: () => carriedOut(code),
        // Not through the filter for double taps: the code is gone by now, and a dropped step would lose the packet.
        open: (start) => whenSeen(code, () => dispatch(pushRoute('redReceive', start))),
        showAlert: (alert) => whenSeen(code, () => view.showAlert(alert)),
        onFailure: (failure) => isOutOfReach(failure) || carriedOut(code),
        done: () => beingAsked.delete(code),
      }),
    );
  };
}
