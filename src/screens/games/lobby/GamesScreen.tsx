import {createRef} from 'react';
import {StyleSheet} from 'react-native';
import {CurrencyChip} from '@/components/sheets/CurrencyChip';
import {isSameList} from '@/core/basics/isSameList';
import {isInGame} from '@/core/navigation/navUtil';
import type {QUIETLY} from '@/core/network/showFailure';
import {AlertDialog, type AlertHandle} from '@/core/overlay/AlertDialog';
import {tell} from '@/core/overlay/alerts';
import {CoveredContext} from '@/core/overlay/LayerContext';
import {Toast} from '@/core/overlay/Toast';
import {EventHub, type QuickActionType} from '@/core/store/eventHub';
import type {RootState} from '@/core/store/state';
import {openScanner} from '@/domain/friends/openScanner';
import {doAngPaoQuery} from '@/domain/redPacket/angPaoQuery';
import {withAccount} from '@/domain/user/accountCalls';
import {setUserWalletMain, takeMainCurrency} from '@/domain/wallet/walletCalls';
import {joined, t} from '@/i18n';
import {SIGNS_OUT_FIRST} from '../gameCredit';
import {PT, standsFor, type GamePlatform} from '../gamePlatform';
import {BaseLobby} from './BaseLobby';
import {CashInfoRow} from './InfoRows';
import {doGameListFavourGet, doGamePlayingGet, lobbyWallet} from './lobbyCalls';
import {LobbyGuideOverlay} from './LobbyGuideOverlay';
import {CASH_LAYOUT, PLAYING_BAR_HEIGHT} from './lobbyLayout';
import {CASH_PAGES, type LobbyPage} from './lobbyPages';
import {bannerStep, entryOf, isLink, mayPlay, withoutHiddenPt, type Banner} from './lobbyRules';
import type {LobbyKind} from './LobbyView';
import {PtPlatformChooser} from './PtPlatformChooser';

const CASH_LOBBY: LobbyKind = {
  ...CASH_LAYOUT,
  pages: CASH_PAGES,
  tilesOf: withoutHiddenPt,
  loopsBanners: true,
  leadsSomewhere: ({GamePlatformCode, PicLink}) => Boolean(GamePlatformCode) || isLink(PicLink),
};

const MENU_FROM_RIGHT = 20;

const select = ({user, game}: RootState) => ({Currency: user.Currency, open: game.GamePlaying});
type StoreProps = ReturnType<typeof select>;

/** The tab on which the app opens: the game platforms of the user's currency. */
export class GamesScreen extends BaseLobby<StoreProps> {
  static select = select;

  protected readonly preGameRoute = 'gamePre';
  protected readonly signsOutFirst = SIGNS_OUT_FIRST.cashLobby;
  /** A shortcut is used from wherever the user has left the app, so its question shows over any screen. */
  private readonly shortcutAlert = createRef<AlertHandle>();

  protected currency() {
    return this.readState().user.Currency;
  }

  componentDidMount() {
    super.componentDidMount();
    this.fill();
    if (EventHub.canUseCache && EventHub.cacheActionData) this.handleQuickActionClick(EventHub.cacheActionData);
    this.untilClosed(EventHub.addQuickActionListener(this.handleQuickActionClick), PtPlatformChooser.hide);
  }

  componentDidUpdate({Currency: before}: StoreProps) {
    if (this.props.Currency !== before) this.fill();
  }

  /** The account's currency comes a moment after the tabs, and can be switched here or on another screen. */
  private fill() {
    if (!this.currency()) return;
    if (!this.isOnTop()) this.page.set('all');
    if (this.showsFavourites) this.handleGameFavorGet();
    this.handleNewsGet();
    this.handleGamePlayingGet();
    this.handleGameListGet();
  }

  protected refreshWallet() {
    this.props.dispatch(lobbyWallet.doubt({Currency: this.currency()}));
  }

  private handleGamePlayingGet(quietly?: typeof QUIETLY) {
    this.props.dispatch(doGamePlayingGet(this.currency(), quietly ? {quietly} : {failOut: this.lookAgain}));
  }

  private handleGameFavorGet(quietly?: typeof QUIETLY) {
    const take = (favourList: GamePlatform[]) => {
      if (this.state.favourReading !== 'read' || !isSameList(favourList, this.state.favourList))
        this.setState({favourList, favourReading: 'read'});
    };
    const failOut = () => this.state.favourReading === 'unread' && this.setState({favourReading: 'failed'});
    this.props.dispatch(doGameListFavourGet(this.currency(), take, {loading: !quietly, failOut, quietly}));
  }

  private get showsFavourites() {
    return this.page.value === 'favourites';
  }

  protected handleTabPageChange(page: LobbyPage) {
    if (page === 'favourites') this.handleGameFavorGet();
    super.handleTabPageChange(page);
  }

  protected handleRetry() {
    if (this.showsFavourites) this.handleGameFavorGet();
    else super.handleRetry();
  }

  protected handleTabPress() {
    super.handleTabPress();
    this.handleTabPageChange('all');
    this.handleGamePlayingGet();
  }

  protected handleRefresh() {
    if (this.showsFavourites) this.handleGameFavorGet();
    this.handleGamePlayingGet();
    super.handleRefresh();
  }

  protected handleGameEnd(quietly: typeof QUIETLY) {
    if (this.showsFavourites) this.handleGameFavorGet(quietly);
    this.handleGamePlayingGet(quietly);
    super.handleGameEnd(quietly);
  }

  /** The tiles of the last visit show before the account's currency has come. */
  private handleGameIn = (tile: GamePlatform) => {
    if (mayPlay(this.readState().user.UserType)) withAccount(this, () => this.enterGame(tile));
  };

  private enterGame(tile: GamePlatform) {
    const {user, game} = this.readState();
    const enter = (platform: GamePlatform) => this.navPush('gamePre', {...platform, Currency: this.currency()});
    const entry = entryOf(tile, this.openGame(), user.Currency);
    switch (entry.step) {
      case 'enter':
        return enter(entry.platform);
      case 'quitOtherFirst':
        return tell(this, {title: t('page.Game_Other_Quit')});
      case 'choosePt': {
        const pair = game.GameList.filter(({PlatformCode}) => standsFor(PT.tile, PlatformCode));
        return PtPlatformChooser.show(pair, enter);
      }
    }
  }

  private handleBanner = (banner: Banner) => {
    const next = bannerStep(banner, this.readState().game.GameList);
    switch (next?.step) {
      case 'platform':
        return this.handleGameIn(next.platform);
      case 'alert':
        return tell(this, {title: t(next.title)});
      case 'page':
        return this.handleLink(next.url);
      case 'redPacket':
        return this.handleAngPaoLink(next.code);
    }
  };

  private handleAngPaoLink(code: string) {
    this.props.dispatch(
      doAngPaoQuery(code, {
        open: (start) => this.navPush('redReceiveCode', start),
        showAlert: (alert) => tell(this, alert),
      }),
    );
  }

  private handleToastShow = () => {
    const items = this.readState().app.Currency.map(({Currency}) => ({title: Currency}));
    const choose = (index: number) => this.handleCurrencyChange(items[index]?.title);
    if (items.length) Toast.showPopMenuCurrency(items, this.props.theme, choose, this.currency(), MENU_FROM_RIGHT);
  };

  /** The phone follows the server, so a refusal leaves nothing to take back. */
  private handleCurrencyChange(chosen: string | undefined) {
    const {dispatch} = this.props;
    const before = this.currency();
    const follow = () => chosen && this.currency() === before && dispatch(takeMainCurrency(chosen));
    if (chosen && chosen !== before) dispatch(setUserWalletMain(chosen, follow));
  }

  private handleQuickActionClick = (type: QuickActionType) => {
    // The page would open unseen under the game.
    const isSeen = () => !isInGame(this.readState().nav);
    if (!isSeen()) return;
    if (type === 'Code') return this.navPush('qrcode');
    openScanner({
      props: this.props,
      alert: {show: (question) => this.shortcutAlert.current?.show(question)},
      isOnTop: isSeen,
      navPush: this.navPush.bind(this),
    });
  };

  private handleShortcut = (route: 'qrcode' | 'walletCurrency' | 'wallet') =>
    withAccount(this, () => this.navPush(route, {}));

  render() {
    const {theme, Currency, open} = this.props;
    return (
      <>
        {this.renderLobby({
          kind: CASH_LOBBY,
          barRight: !!Currency && (
            <CurrencyChip
              theme={theme}
              currency={Currency}
              hasBorder
              hasIcon
              style={styles.chip}
              onPress={this.handleToastShow}
            />
          ),
          playingText: open ? `[${open.Currency ?? ''}]${joined(open.Name, t('page.Game_Playing'))}` : undefined,
          gamePlaying: open?.Currency === Currency ? open.PlatformCode : undefined,
          infoRow: <CashInfoRow theme={theme} onOpen={this.handleShortcut} />,
          onBanner: this.handleBanner,
          onPlatform: this.handleGameIn,
        })}
        <LobbyGuideOverlay theme={theme} top={open ? PLAYING_BAR_HEIGHT : 0} />
        <CoveredContext value={undefined}>
          <AlertDialog ref={this.shortcutAlert} />
        </CoveredContext>
      </>
    );
  }
}

const styles = StyleSheet.create({chip: {marginRight: 10}});
