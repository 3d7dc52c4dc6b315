import {createRef} from 'react';
import {StyleSheet, View} from 'react-native';
import {copyText} from '@/components/clipboard/copyText';
import {NavBar} from '@/components/navBar/NavBar';
import {ICONS} from '@/core/look/icons';
import {THEME_PALETTES} from '@/core/look/palettes';
import {SvgIcon} from '@/core/look/SvgIcon';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {isWebAddress} from '@/core/network/addresses';
import {EventHub, OPEN_ANNOUNCED_PACKET} from '@/core/store/eventHub';
import type {Sparse} from '@/core/store/userRecord';
import {ownText, t} from '@/i18n';
import {orientation} from '@/platform/device/orientation';
import {shareText} from '@/platform/device/share';
import {hidesRefusals, WebFrame} from '@/platform/views/WebFrame';
import type {WebFrameHandle} from '@/platform/views/WebFrame.types';
import {ANY_ORIGIN} from '@/platform/views/webMessages';
import {exitOf, leaveGame, SIGNS_OUT_FIRST} from '../gameCredit';
import type {OpenGame} from '../gamePlatform';
import {PlatformTitle} from '../PlatformTitle';
import {CashOutPage, CloseButton, GameFrame, LoadingText} from './gameScreenParts';
import {gameAddress, NO_TRAIL, pageRules, readGameMessage, RESUME_MESSAGE, trailAfter} from './pageRules';

declare module '@/core/navigation/params' {
  interface RouteParams {
    game: {GameUrl: string; game: OpenGame; PlatformCode: string} & Sparse<{
      ViewingMethod: number;
      /** Without the navigation bar. */
      Maximize: boolean;
      /** The seconds that the platform needs before the credit can be fetched. */
      Countdown: number;
      OpenMethod: number;
    }>;
  }
}

/** Of a copied text. */
const MOST_SHOWN = 100;

const SECONDS_UNLESS_TOLD = 2;

const VIEWING = {free: 0, landscape: 1, upright: 2};

type State = {
  loading: boolean;
  hasFailed: boolean;
  canGoBack: boolean;
  /** The device lies on its side. */
  navHidden: boolean;
  /** The close button was pressed: the game has given way to the cash-out page. */
  isLocalExit: boolean;
};

/** A platform's game in a web view. Its page is told nothing of the session. */
export class GameScreen extends BaseScreen<'game', object, State> {
  private readonly code = this.props.params.game.PlatformCode;
  private readonly rules = pageRules(this.code);
  private readonly address = gameAddress(this.props.params.GameUrl, this.code);
  private readonly frame = createRef<WebFrameHandle>();
  private trail = NO_TRAIL;
  private isLeaving = false;

  state: State = {
    loading: isWebAddress(this.address),
    hasFailed: !isWebAddress(this.address),
    canGoBack: false,
    navHidden: false,
    isLocalExit: false,
  };

  componentDidMount() {
    const {ViewingMethod} = this.props.params;
    if (ViewingMethod !== VIEWING.upright)
      this.untilClosed(orientation.onChange((isPortrait) => this.setState({navHidden: !isPortrait})));
    if (ViewingMethod === VIEWING.free) orientation.unlock();
    if (ViewingMethod === VIEWING.landscape) orientation.lockLandscape();
  }

  componentWillUnmount() {
    orientation.lockPortrait();
    if (!this.isLeaving) this.props.dispatch(leaveGame(exitOf(this.props.params.game)));
    EventHub.emiteHomeAction(OPEN_ANNOUNCED_PACKET);
  }

  /** The page closes once the user need not wait for the credit. */
  private leave(signsOutFirst: boolean) {
    if (this.isLeaving) return;
    this.isLeaving = true;
    const {PlatformCode, Countdown, game} = this.props.params;
    // That of the account may have been switched since, and would leave the credit in there.
    const Currency = game.Currency ?? this.readState().user.Currency;
    const seconds = Countdown || SECONDS_UNLESS_TOLD;
    this.props.dispatch(leaveGame({PlatformCode, Currency, signsOutFirst, seconds}, () => this.navPop()));
  }

  private handleReduceShow = () => {
    this.setState({isLocalExit: true});
    this.leave(SIGNS_OUT_FIRST.cashSession(this.props.params.PlatformCode));
  };

  private handleWebBack = () => {
    const frame = this.frame.current;
    const {keepsTrail, entriesAStep} = this.rules;
    if (!frame || !this.state.canGoBack) return;
    if (keepsTrail) frame.goBackBy(this.trail.urlArr.length);
    else if (entriesAStep > 1) frame.goBackBy(entriesAStep);
    else frame.goBack();
    this.trail = {...this.trail, urlArr: []};
  };

  private handleNavigation = (canGoBack: boolean, address: string) => {
    if (this.rules.script) return;
    this.frame.current?.postMessage(RESUME_MESSAGE);
    const next = this.rules.keepsTrail ? trailAfter(this.trail, address, this.address) : undefined;
    this.trail = next?.trail ?? NO_TRAIL;
    this.setState({canGoBack, loading: false}, next?.goesBack ? this.handleWebBack : undefined);
  };

  private handleMessage = (message: string, canGoBack: boolean) => {
    const {hasStepped, endsGame, share, copy} = readGameMessage(message);
    if (hasStepped) this.setState({canGoBack});
    if (endsGame) this.leave(false);
    if (share !== undefined && !shareText(share)) this.handleCopy(share);
    if (copy !== undefined) this.handleCopy(copy);
  };

  /** Nobody may have touched the page. Whoever had copied an account number must see that it has gone. */
  private handleCopy(text: string) {
    const shown = text.replace(/\s+/g, ' ').trim().slice(0, MOST_SHOWN);
    void copyText(text, `${t('page.Common_Copy_Success')}: ${shown}`);
  }

  private handleLoadEnd = () => this.setState({loading: false});
  private handleLoadFailure = () => this.setState({loading: false, hasFailed: true});

  private renderBar() {
    const {theme, params} = this.props;
    const {txtDarkColor, txtGrayColor} = THEME_PALETTES[theme];
    const arrow = (
      <SvgIcon
        name={ICONS.vq_back}
        size={16}
        color={this.state.canGoBack ? txtDarkColor : txtGrayColor}
        style={styles.arrow}
      />
    );
    return (
      <NavBar
        theme={theme}
        content={<PlatformTitle code={this.code} name={params.game.Name} />}
        left={this.rules.hasWebBack ? arrow : true}
        leftLabel={ownText('back')}
        leftAction={this.handleWebBack}
        right={<CloseButton theme={theme} onPress={this.handleReduceShow} />}
      />
    );
  }

  private renderGame() {
    const {allowsFullScreen, script, mayLoad} = this.rules;
    return (
      <View style={styles.game}>
        {isWebAddress(this.address) && (
          <WebFrame
            ref={this.frame}
            url={this.address}
            label={this.props.params.game.Name}
            messageOrigin={ANY_ORIGIN}
            playsMedia
            {...{allowsFullScreen, script, mayLoad}}
            onMessage={this.handleMessage}
            onNavigation={this.handleNavigation}
            onLoadEnd={this.handleLoadEnd}
            onError={this.handleLoadFailure}
            onCrash={this.handleLoadFailure}
          />
        )}
        {this.state.loading && <LoadingText theme={this.props.theme} />}
      </View>
    );
  }

  render() {
    const {theme, params} = this.props;
    const {loading, hasFailed, navHidden, isLocalExit} = this.state;
    const hasBar = !navHidden && !params.Maximize;
    // Without the bar only the page offers a way out, and an iPhone has no back button.
    const needsWayOut = !hasBar && !isLocalExit && (loading || hasFailed || hidesRefusals);
    return (
      <GameFrame theme={theme} isTurned={navHidden} isMaximized={Boolean(params.Maximize)}>
        {hasBar && this.renderBar()}
        {isLocalExit ? <CashOutPage theme={theme} /> : this.renderGame()}
        {needsWayOut && <CloseButton theme={theme} style={styles.wayOut} onPress={this.handleReduceShow} />}
      </GameFrame>
    );
  }
}

const styles = StyleSheet.create({
  game: {flex: 1},
  arrow: {paddingLeft: 15, paddingRight: 40},
  wayOut: {position: 'absolute', top: 20, right: 10},
});
