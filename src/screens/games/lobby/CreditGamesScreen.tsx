import {tell} from '@/core/overlay/alerts';
import type {RootState} from '@/core/store/state';
import {creditWallet} from '@/domain/wallet/walletCalls';
import {t} from '@/i18n';
import {SIGNS_OUT_FIRST} from '../gameCredit';
import type {GamePlatform} from '../gamePlatform';
import {BaseLobby} from './BaseLobby';
import {CreditInfoRow} from './InfoRows';
import {CREDIT_LAYOUT} from './lobbyLayout';
import {CREDIT_PAGES} from './lobbyPages';
import {isLink, mayPlay, type Banner} from './lobbyRules';
import type {LobbyKind} from './LobbyView';

const CREDIT_LOBBY: LobbyKind = {
  ...CREDIT_LAYOUT,
  pages: CREDIT_PAGES,
  tilesOf: (list) => list,
  loopsBanners: false,
  leadsSomewhere: ({PicLink}) => isLink(PicLink),
};

const select = ({game}: RootState) => ({playingName: game.GamePlaying?.Name});

/** The games tab of credit members and their players. */
export class CreditGamesScreen extends BaseLobby<ReturnType<typeof select>> {
  static select = select;

  protected readonly preGameRoute = 'C_GamePre';
  protected readonly signsOutFirst = SIGNS_OUT_FIRST.creditLobby;

  protected currency() {
    return undefined;
  }

  componentDidMount() {
    super.componentDidMount();
    this.handleNewsGet();
    this.handleGameListGet();
  }

  protected refreshWallet() {
    this.props.dispatch(creditWallet.doubt({Currency: this.readState().user.Currency}));
  }

  private handleGameIn = (tile: GamePlatform) => {
    if (!mayPlay(this.readState().user.UserType)) return;
    const open = this.openGame();
    if (open && open.PlatformCode !== tile.PlatformCode) tell(this, {title: t('page.Game_Other_Quit')});
    else this.navPush('C_GamePre', tile);
  };

  private handleBanner = ({PicLink}: Banner) => isLink(PicLink) && this.handleLink(PicLink);

  render() {
    const {theme, playingName} = this.props;
    return this.renderLobby({
      kind: CREDIT_LOBBY,
      playingText: playingName === undefined ? undefined : `[${playingName}] ${t('page.Game_Playing')}`,
      infoRow: <CreditInfoRow theme={theme} />,
      onBanner: this.handleBanner,
      onPlatform: this.handleGameIn,
    });
  }
}
