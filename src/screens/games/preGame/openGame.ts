import {pushRoute} from '@/core/navigation/navActions';
import {isWebAddress} from '@/core/network/addresses';
import {silently} from '@/core/network/showFailure';
import {ask, tell} from '@/core/overlay/alerts';
import type {Payer} from '@/domain/payment/payer';
import {t} from '@/i18n';
import {links} from '@/platform/device/links';
import {markGameLogin} from '../gameCredit';
import type {OpenGame} from '../gamePlatform';
import {appOf, openingOf, type LoginAnswer, type Opening, type PlatformOffer} from './platformOffer';

/** An address that the system will not open is let be. It is not asked first: iOS denies every scheme not declared. */
export async function openLink(address: string | null | undefined) {
  if (address) await links.open(address).catch(silently);
}

type Entry = {
  game: OpenGame;
  offer: PlatformOffer;
  answer: LoginAnswer;
  /** The ways of opening a game that leave the login marker. */
  marks: readonly Opening['by'][];
};

/** Opens the game that the user has been let into. Where it doesn't cover the screen, the main button is the way back. */
export async function openGame(screen: Payer, {game, offer, answer, marks}: Entry) {
  const opening = screen.isOnTop() ? openingOf(offer, answer) : undefined;
  if (!opening) return;
  const {by, address} = opening;
  if (marks.includes(by)) markGameLogin('game');
  if (by === 'gameScreen') {
    const {OpenMethod, ViewingMethod, Maximize, Countdown} = offer;
    const {PlatformCode} = game;
    const params = {GameUrl: address, OpenMethod, ViewingMethod, game, Maximize, PlatformCode, Countdown};
    // Not `navPush`, which would drop the step after a quick answer.
    screen.props.dispatch(pushRoute('game', params));
  } else if (by === 'app' || isWebAddress(address)) {
    const offerOtherWay = () => {
      // A browser may block a window that opens after an answer. It lets one open at a press.
      const confirmAction = () => void openLink(address);
      if (isWebAddress(address)) tell(screen, {title: game.Name, confirmTitle: t('page.Game_In'), confirmAction});
      // Only now does an iPhone show that an app is missing whose scheme the build doesn't name.
      else ask(screen, t('page.Game_Download'), () => void openLink(appOf(offer).downloadUrl));
    };
    await links.open(address).catch(offerOtherWay);
  }
}
