import type {ReactNode} from 'react';
import {Draft} from '@/components/form/Draft';
import {msSince} from '@/core/basics/dateUtil';
import {isSameList} from '@/core/basics/isSameList';
import {accountSettings} from '@/core/database/accountSettings';
import {AccountWatcher} from '@/core/navigation/AccountWatcher';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import type {PageName} from '@/core/navigation/pages';
import {ReturnWatcher} from '@/core/navigation/ReturnWatcher';
import type {QUIETLY} from '@/core/network/showFailure';
import {ask} from '@/core/overlay/alerts';
import {Loading} from '@/core/overlay/Loading';
import {DEVICE_EVENTS, emitDeviceEvent, onDeviceEvent} from '@/core/store/deviceEvents';
import {WebPageType} from '@/domain/web/commonWebRules';
import {t} from '@/i18n';
import {followCredit, leaveGame} from '../gameCredit';
import type {GamePlatform} from '../gamePlatform';
import {doGameBannerGet, doGameListGet, doGameNewsGet, showCachedPlatforms, type Asked} from './lobbyCalls';
import type {ListReading, LobbyPage} from './lobbyPages';
import type {Banner, NewsItem} from './lobbyRules';
import {LobbyView, type LobbyViewProps} from './LobbyView';

/** The loading overlay of the news lasts this long, unless the end of another request takes it away. */
const SHORTEST_WAIT_MS = 1500;

type LobbyState = {
  Banner: Banner[];
  News: NewsItem[];
  reading: ListReading;
  /** The spinner of a pull turns. */
  isReload: boolean;
  /** Of the cash lobby alone, like `favourReading`. */
  favourList: GamePlatform[];
  favourReading: ListReading;
};

type Shared = 'theme' | 'page' | 'banners' | 'news' | 'favourites' | 'favourReading' | 'reading' | 'isReload';
type Handlers = 'isInView' | 'onPage' | 'onRefresh' | 'onRetry' | 'onLink' | 'onQuit';

/** What the cash and the credit lobby do alike: banners, news, the platform list, the pages, and quitting a game. */
export abstract class BaseLobby<StoreProps extends object> extends BaseScreen<'games', StoreProps, LobbyState> {
  state: LobbyState = this.firstState();
  /** Beside the state, so that a change of page draws only the strip and the pager. */
  protected readonly page = new Draft<LobbyPage>('all');
  /** What the platform list was last answered for. */
  private listed?: {currency: Asked};

  protected abstract readonly preGameRoute: PageName;
  protected abstract signsOutFirst(platformCode: string): boolean;
  protected abstract currency(): Asked;
  protected abstract refreshWallet(): void;

  private firstState(): LobbyState {
    const {banners, news} = accountSettings.getGamesInfo<Banner, NewsItem>(this.readState().user.UserId);
    return {Banner: banners, News: news, reading: 'unread', isReload: false, favourList: [], favourReading: 'unread'};
  }

  componentDidMount() {
    this.props.dispatch(showCachedPlatforms());
    this.props.dispatch(followCredit());
    this.untilClosed(onDeviceEvent(DEVICE_EVENTS.GAMES_ALL, () => this.handleTabPress()));
  }

  protected handleNewsGet() {
    const {dispatch} = this.props;
    const {UserId} = this.readState().user;
    const began = Date.now();
    const takeBanners = (Banner: Banner[]) => {
      accountSettings.saveGamesBanner(UserId, Banner);
      if (!isSameList(Banner, this.state.Banner)) this.setState({Banner});
    };
    const takeNews = (News: NewsItem[]) => {
      accountSettings.saveGamesNews(UserId, News);
      if (!isSameList(News, this.state.News)) this.setState({News});
    };

    dispatch(doGameBannerGet(this.currency(), takeBanners));
    const hide = Loading.show();
    this.untilClosed(hide);
    const rest = () => Math.max(SHORTEST_WAIT_MS - msSince(began), 0);
    dispatch(doGameNewsGet(this.currency(), takeNews, () => this.after(rest(), hide)));
  }

  /** A reload asks for the whole list, without the overlay. */
  protected handleGameListGet(reload?: 'quietly' | 'withSpinner', quietly?: typeof QUIETLY) {
    const currency = this.currency();
    const spins = reload === 'withSpinner';
    if (spins) this.setState({isReload: true});
    this.props.dispatch(
      doGameListGet({
        currency,
        changesOnly: !reload && this.listed !== undefined && this.listed.currency === currency,
        loading: !reload,
        then: () => {
          this.listed = {currency};
          if (this.state.reading !== 'read') this.setState({reading: 'read'});
        },
        quietly,
        failOut: () => {
          if (this.state.reading === 'unread') this.setState({reading: 'failed'});
          if (!quietly) this.lookAgain();
        },
        done: () => spins && this.setState({isReload: false}),
      }),
    );
  }

  protected handleTabPageChange(page: LobbyPage) {
    if (page === 'all') this.handleGameListGet();
    if (page === 'news') this.handleNewsGet();
    this.page.set(page);
  }

  protected handleTabPress() {
    this.refreshWallet();
  }

  protected handleRefresh() {
    this.handleNewsGet();
    this.handleGameListGet('withSpinner');
    this.refreshWallet();
  }

  protected handleRetry() {
    this.handleGameListGet();
  }

  /** Reads again what a visit to a platform may have changed, but for the wallet. */
  protected handleGameEnd(quietly: typeof QUIETLY) {
    this.handleGameListGet('quietly', quietly);
  }

  /** Where the credit is, and how much is left, is asked for until it is known. */
  protected lookAgain = () => emitDeviceEvent(DEVICE_EVENTS.ACCOUNT_CHANGED);

  private handleReturn = (from: PageName) => {
    if (from === this.preGameRoute || from === 'game') this.lookAgain();
  };

  protected handleLink = (url: string) => this.navPush('commonWeb', {url, type: WebPageType.DETAIL});

  protected openGame() {
    return this.readState().game.GamePlaying ?? undefined;
  }

  private handleLogAlert = () => {
    const title = `${t('page.Game_Quit').replace('group', '')} ${this.openGame()?.Name ?? ''}`;
    ask(this, title, () => this.handleGameLogout());
  };

  private handleGameLogout() {
    const open = this.openGame();
    if (open) this.props.dispatch(leaveGame({...open, signsOutFirst: this.signsOutFirst(open.PlatformCode)}));
  }

  private readonly handlers: Pick<LobbyViewProps, Handlers> = {
    isInView: () => this.isOnTop(),
    onPage: (page) => this.handleTabPageChange(page),
    onRefresh: () => this.handleRefresh(),
    onRetry: () => this.handleRetry(),
    onLink: this.handleLink,
    onQuit: this.handleLogAlert,
  };

  protected renderLobby(own: Omit<LobbyViewProps, Shared | Handlers>): ReactNode {
    const {Banner, News, favourList, ...readings} = this.state;
    const shown = {page: this.page, banners: Banner, news: News, favourites: favourList, ...readings};
    return (
      <>
        <LobbyView theme={this.props.theme} {...shown} {...this.handlers} {...own} />
        <ReturnWatcher routeName="games" onReturn={this.handleReturn} />
        <AccountWatcher onChange={(quietly) => this.handleGameEnd(quietly)} />
      </>
    );
  }
}
