import {createRef} from 'react';
import {StyleSheet, View} from 'react-native';
import {copyText} from '@/components/clipboard/copyText';
import {NavBar} from '@/components/navBar/NavBar';
import {ICONS} from '@/core/look/icons';
import {THEME_PALETTES} from '@/core/look/palettes';
import {SvgIcon} from '@/core/look/SvgIcon';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {isWebAddress} from '@/core/network/addresses';
import {failureCode, type Failure} from '@/core/network/callApi';
import {Toast} from '@/core/overlay/Toast';
import {EventHub, OPEN_ANNOUNCED_PACKET} from '@/core/store/eventHub';
import type {RootState} from '@/core/store/state';
import type {Sparse} from '@/core/store/userRecord';
import {resultText, spokenLabel, t} from '@/i18n';
import {orientation} from '@/platform/device/orientation';
import {shareText} from '@/platform/device/share';
import {hidesRefusals, WebFrame} from '@/platform/views/WebFrame';
import type {WebFrameHandle} from '@/platform/views/WebFrame.types';
import {ANY_ORIGIN} from '@/platform/views/webMessages';
import {doGameLogout, doGameLogoutOther, SIGNS_OUT_FIRST} from '../gameLogout';
import type {OpenGame} from '../gamePlatform';
import {GAME_BACK, GAME_SETTLED} from '../gameSignals';
import {PlatformTitle} from '../PlatformTitle';
import {exitAfter, GAME_END, NOT_LEAVING, type ExitEvent, type GameEnd} from './exitMachine';
import {GameExitCountdown} from './GameExitCountdown';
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

const VIEWING = {free: 0, landscape: 1, upright: 2};

const select = ({app}: RootState) => ({isInterrupted: app.showError || app.maintain});

type State = {
  loading: boolean;
  hasFailed: boolean;
  canGoBack: boolean;
  /** The device lies on its side. */
  navHidden: boolean;
  /** The close button was pressed: the game has given way to the cash-out page. */
  isLocalExit: boolean;
  isCounting: boolean;
};

/** A platform's game in a web view. Its page is told nothing of the session. */
export class GameScreen extends BaseScreen<'game', ReturnType<typeof select>, State> {
  static select = select;

  private readonly code = this.props.params.game.PlatformCode;
  private readonly rules = pageRules(this.code);
  private readonly address = gameAddress(this.props.params.GameUrl, this.code);
  private readonly frame = createRef<WebFrameHandle>();
  private readonly countdown = this.props.params.Countdown ?? 0;
  private trail = NO_TRAIL;
  private exit = NOT_LEAVING;

  state: State = {
    loading: isWebAddress(this.address),
    hasFailed: !isWebAddress(this.address),
    canGoBack: false,
    navHidden: false,
    isLocalExit: false,
    isCounting: false,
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
    this.follow({type: 'unmounted'});
    EventHub.emiteHomeAction(OPEN_ANNOUNCED_PACKET);
  }

  private follow(event: ExitEvent, failure?: Failure) {
    const {state, step} = exitAfter(this.exit, event);
    this.exit = state;
    if (state.phase !== 'closed') this.setState({isCounting: state.phase === 'waiting' && state.isCounting});
    if (step === 'signOut') this.handleQuiteOther();
    else if (step === 'fetchCredit') this.handleQuite();
    else if (step === 'tellFailure') this.tellFailure(failure);
    else if (step) this.handleBack(step);
  }

  private get target() {
    return {PlatformCode: this.props.params.PlatformCode, Currency: this.readState().user.Currency};
  }

  private handleRefusal = (failure: Failure) => this.follow({type: 'refused'}, failure);

  private handleQuiteOther() {
    const began = Date.now();
    const success = () => this.follow({type: 'signedOut', isLate: Date.now() - began >= this.countdown * 1000});
    this.props.dispatch(doGameLogoutOther(this.target, {success, failCatch: this.handleRefusal}));
  }

  private handleQuite() {
    const success = () => (this.exit.phase === 'closed' ? GAME_SETTLED.emit() : this.follow({type: 'fetched'}));
    this.props.dispatch(doGameLogout(this.target, {success, failCatch: this.handleRefusal}));
  }

  private tellFailure(failure: Failure | undefined) {
    const title = resultText((failure && failureCode(failure)) || 'HttpConnectError');
    Toast.showError({title, callback: () => this.follow({type: 'failureTold'})});
  }

  private handleBack(end: GameEnd) {
    GAME_BACK.emit(end);
    if (end === GAME_END.exited) this.navPop();
  }

  private handleReduceShow = () => {
    this.setState({isLocalExit: true});
    this.follow({type: 'asked', signsOutFirst: SIGNS_OUT_FIRST.cashSession(this.props.params.PlatformCode)});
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
    if (endsGame) this.follow({type: 'asked', signsOutFirst: false});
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
        leftLabel={spokenLabel('back')}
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
    const {theme, params, isInterrupted} = this.props;
    const {loading, hasFailed, navHidden, isLocalExit, isCounting} = this.state;
    const hasBar = !navHidden && !params.Maximize;
    // Without the bar only the page offers a way out, and an iPhone has no back button.
    const needsWayOut = !hasBar && !isLocalExit && (loading || hasFailed || hidesRefusals);
    return (
      <GameFrame theme={theme} isTurned={navHidden} isMaximized={Boolean(params.Maximize)}>
        {hasBar && this.renderBar()}
        {isLocalExit ? <CashOutPage theme={theme} /> : this.renderGame()}
        {needsWayOut && <CloseButton theme={theme} style={styles.wayOut} onPress={this.handleReduceShow} />}
        {isCounting && !isInterrupted && (
          <GameExitCountdown seconds={this.countdown} callback={() => this.follow({type: 'counted'})} />
        )}
      </GameFrame>
    );
  }
}

const styles = StyleSheet.create({
  game: {flex: 1},
  arrow: {paddingLeft: 15, paddingRight: 40},
  wayOut: {position: 'absolute', top: 20, right: 10},
});
