import type {ReactNode} from 'react';
import {Keyboard, StyleSheet} from 'react-native';
import {Draft} from '@/components/form/Draft';
import {exact, isAbsent, type Absent, type Amount} from '@/components/money/amount';
import {UNKNOWN} from '@/components/money/amountTexts';
import {Page} from '@/components/page/Page';
import {InfoDialog} from '@/components/sheets/InfoDialog';
import {ICONS} from '@/core/look/icons';
import {THEME_PALETTES} from '@/core/look/palettes';
import {SvgIcon} from '@/core/look/SvgIcon';
import {AccountWatcher} from '@/core/navigation/AccountWatcher';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {pushRoute} from '@/core/navigation/navActions';
import {isWebAddress} from '@/core/network/addresses';
import {API_PATHS} from '@/core/network/apiPaths';
import {callApi, failureCode, type Failure} from '@/core/network/callApi';
import {RESULT_CODES} from '@/core/network/resultCodes';
import {showFailure, silently, type QUIETLY} from '@/core/network/showFailure';
import {tell} from '@/core/overlay/alerts';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import type {AppDispatch, RootState} from '@/core/store/state';
import {REFUSED, showRefusal} from '@/domain/payment/refusals';
import {joined, resultText, t} from '@/i18n';
import {onAppStateChange} from '@/platform/device/appState';
import {links} from '@/platform/device/links';
import {checkApp} from '@/platform/device/otherApps';
import {creditGuard, DelayedQuit, doGameQuit, markGameLogin} from '../gameLogout';
import {isSameSeat, PLAYING, type GamePlatform, type OpenGame} from '../gamePlatform';
import {GAME_BACK, GAME_SETTLED} from '../gameSignals';
import {GAME_END, type GameEnd} from '../inGame/exitMachine';
import {PlatformTitle} from '../PlatformTitle';
import {amountAfter, firstEntry, roundedDown, written, type AmountEvent, type Funds} from './amountModel';
import {appOf, openingOf, type LoginAnswer, type Opening, type PlatformOffer} from './platformOffer';
import {AgreementRow, MainButton, type ButtonFace} from './preGameParts';

declare module '@/core/navigation/params' {
  interface RouteParams {
    gamePre: OpenGame;
    C_GamePre: GamePlatform;
  }
}

/** What tells the cash screen from that of the credit area, but for their layout. */
export type PreGameRules = {
  isCredit: boolean;
  balanceLanguage: () => string;
  loginLanguage: () => string;
  signsOutFirst: (platformCode: string) => boolean;
  /** The refusals of the balance that close the screen. */
  unavailable: readonly string[];
  /** The ways of opening a game that leave the login marker. */
  marks: readonly Opening['by'][];
};

type PreGameState = {
  /** What is not known is absent: all of it until the server has answered, and the balance once credit may have moved. */
  offer?: PlatformOffer;
  isAgree: boolean;
  /** The platform has an app that is not installed. */
  download?: {url?: string | null};
  /** "M" for the mobile pages, "P" for those of a PC. */
  selectValue: string;
};

const NO_ENTRY_ALLOWED = 'E216';
const LOGIN_TYPE = {mobile: 1, pc: 3};

const select = ({user, game}: RootState) => ({Currency: user.Currency, open: game.GamePlaying});
type StoreProps = ReturnType<typeof select>;

/** Moves credit into one platform, opens its game, and fetches the credit back. */
export abstract class BasePreGame extends BaseScreen<'gamePre', StoreProps, PreGameState> {
  static select = select;

  state = this.firstState();
  protected readonly amount = new Draft(firstEntry(this.fundsOf(undefined)));
  private readonly guard = creditGuard(this.props.dispatch);
  private readonly quit = new DelayedQuit(this.props.dispatch);
  private latestRead?: object;
  /** What this screen itself has put into the field last. */
  private proposed = this.amount.value.text;

  protected abstract get rules(): PreGameRules;
  protected abstract renderBody(): ReactNode;

  protected firstMode() {
    return '';
  }

  protected rememberMode() {}

  private firstState(): PreGameState {
    return {offer: undefined, isAgree: false, download: undefined, selectValue: this.firstMode()};
  }

  protected fundsOf(offer: PlatformOffer | undefined): Funds {
    return {
      currency: this.props.Currency,
      isCredit: this.rules.isCredit,
      Balance: offer?.Balance ?? undefined,
      RewardBalance: offer?.RewardBalance ?? 0,
      IsReward: Boolean(offer?.IsReward),
    };
  }

  private get isKnown() {
    return !isAbsent(this.state.offer?.Balance);
  }

  protected writeBalance(amount: Amount | Absent) {
    return this.isKnown && !isAbsent(amount) ? written(amount, this.fundsOf(this.state.offer)) : UNKNOWN;
  }

  protected get isSingleWallet() {
    return !this.rules.isCredit && Boolean(this.state.offer?.isSingleWallet);
  }

  /** What every request names. */
  private get target() {
    const Currency = this.rules.isCredit ? undefined : this.props.Currency;
    return {PlatformCode: this.props.params.PlatformCode, Currency};
  }

  componentDidMount() {
    this.handleGameInfoRefresh();
    this.untilClosed(
      GAME_BACK.listen(this.handleBackListener),
      GAME_SETTLED.listen(this.handleSettled),
      onAppStateChange(this.handleAppStateChange),
    );
  }

  /** The wallet, which opens from here, can switch the currency. */
  componentDidUpdate({Currency: before}: StoreProps) {
    if (this.props.Currency === before || !this.props.Currency) return;
    this.setState(this.firstState());
    this.amount.set(firstEntry(this.fundsOf(undefined)));
    this.proposed = this.amount.value.text;
    this.handleGameInfoRefresh();
  }

  componentWillUnmount() {
    this.quit.cancel();
  }

  private changeAmount(event: AmountEvent, offer = this.state.offer) {
    this.amount.set(amountAfter(this.amount.value, event, this.fundsOf(offer)));
  }

  protected handleTyping = (text: string) => this.changeAmount({type: 'typed', text});
  protected handleQuickAmount = (amount: number) => this.changeAmount({type: 'quick', amount});

  private handleBackListener = (end: GameEnd) => {
    this.changeAmount({type: 'returned'});
    if (end === GAME_END.exited) this.handleGameInfoRefresh();
    else this.handleQuite();
  };

  /** Money has moved elsewhere: on a screen above this one, or on an earlier one that had closed meanwhile. */
  protected handleSettled = () => {
    if (this.hasClosed()) return;
    this.doubtBalance();
    this.handleGameInfoRefresh();
  };

  private handleAppStateChange = (isActive: boolean) => {
    if (!isActive || !this.isOnTop() || !this.readState().user.Token) return;
    this.changeAmount({type: 'returned'});
    this.handleGameInfoRefresh();
  };

  /** With `loading` no other press can come before the answer. What is read quietly leaves the user's entries alone. */
  private handleGameInfoRefresh(
    kept?: string,
    {loading = false, quietly}: {loading?: boolean; quietly?: typeof QUIETLY} = {},
  ) {
    if (this.hasClosed()) return GAME_SETTLED.emit();
    const {PlatformCode, Currency} = this.target;
    const UserCode = this.readState().user.UserId;
    const read = (this.latestRead = {});
    const {text: before} = this.amount.value;
    this.props.dispatch(
      callApi<PlatformOffer | null>({
        api: API_PATHS.API_GET_GAME_CURRENCY,
        body: JSON.stringify({PlatformCode, UserCode, Language: this.rules.balanceLanguage(), Currency}),
        loading,
        success: (offer) => {
          if (!offer || this.latestRead !== read || this.hasClosed()) return;
          this.props.dispatch({
            type: ACTION_TYPES.APP_WALLET_REFRESH_GAME,
            payload: {...offer, PlatformCode, Currency},
          });
          // What was entered meanwhile is the user's choice, and no answer may turn it into the whole balance.
          const {text} = this.amount.value;
          const {offer: shown, isAgree} = this.state;
          this.takeOffer(offer, text === before ? kept : text, Boolean(quietly && shown?.IsShowTips) && isAgree);
        },
        failCatch: (failure) => {
          if (this.latestRead === read) this.doubtBalance(this.state.offer?.Status);
          if (!this.hasClosed() && this.rules.unavailable.includes(failureCode(failure)))
            tell(this, {title: resultText('E174'), confirmAction: () => this.navPop()});
          else if (quietly) quietly.failCatch();
          else showFailure(failure);
        },
      }),
    );
  }

  private takeOffer(offer: PlatformOffer, kept: string | undefined, hasAgreed: boolean) {
    this.setState({offer, isAgree: hasAgreed || !offer.IsShowTips});
    this.changeAmount({type: 'balance', kept}, offer);
    if (kept === undefined) this.proposed = this.amount.value.text;
    void this.handleGameStatusCheck(offer);
  }

  private async handleGameStatusCheck(offer: PlatformOffer) {
    const {name, downloadUrl: url} = appOf(offer);
    if (name) this.setState({download: (await checkApp(name)) ? undefined : {url}});
  }

  private get face(): ButtonFace {
    const {download} = this.state;
    if (download) return 'download';
    return this.isPlaying ? 'quit' : 'start';
  }

  private get isPlaying() {
    const status = this.state.offer?.Status;
    return isAbsent(status) ? isSameSeat(this.props.open, this.target) : status === PLAYING;
  }

  private get chosen() {
    const {text} = this.amount.value;
    return text === this.proposed ? undefined : text;
  }

  private handleGameOpt = () => {
    Keyboard.dismiss();
    const {face} = this;
    if (face === 'download') void openLink(this.state.download?.url);
    else if (face === 'quit') this.handleQuite();
    else if (!this.isKnown) this.handleGameInfoRefresh(this.chosen, {loading: true});
    else this.guard.run((dispatch) => this.handleGameStart(dispatch));
  };

  private handleGameStart(dispatch: AppDispatch) {
    const {offer, selectValue} = this.state;
    const entry = this.amount.value;
    const rounded = this.isSingleWallet ? undefined : roundedDown(entry, this.fundsOf(offer));
    if (rounded) return this.offerAmount(rounded);

    const {PlatformCode, Currency} = this.target;
    const leadBackThere = () =>
      dispatch({type: ACTION_TYPES.APP_GAME_PLAYING, payload: PlatformCode, currency: Currency});
    dispatch(
      callApi<LoginAnswer, Amount | null>({
        api: API_PATHS.API_GAME_LOGIN,
        body: JSON.stringify({
          UserCode: this.readState().user.UserId,
          PlatformCode,
          Language: this.rules.loginLanguage(),
          GameCurrencyNumber: this.isSingleWallet ? '0' : exact(entry.amount).toNumber(),
          CurrentLoginType: selectValue === 'P' ? LOGIN_TYPE.pc : LOGIN_TYPE.mobile,
          Currency,
        }),
        success: (answer) => {
          this.doubtBalance();
          leadBackThere();
          this.rememberMode();
          void this.handleGameOpen(offer ?? {}, answer);
        },
        failCatch: (failure) => {
          if (typeof failure === 'string') {
            this.doubtBalance(offer?.Status);
            leadBackThere();
          }
          this.handleRefusal(failure, entry.text);
        },
      }),
    );
  }

  /**
   * Credit may have moved. Until it is known how much there is, no more may. Without a status the store tells whether
   * it is in the platform.
   */
  private doubtBalance(Status?: number | null) {
    // What was asked before cannot tell.
    this.latestRead = undefined;
    this.setState(({offer}) => ({offer: offer && {...offer, Balance: undefined, Status}}));
  }

  private handleRefusal(failure: Failure<Amount | null>, typed: string) {
    const rows = {
      [RESULT_CODES.GAME_LOGIN_FAIL]: (allowed?: Amount | null) => this.offerAmount(allowed ?? 0),
      [REFUSED.walletFrozen]: {alert: 'page.Game_Forbidden_Tip'},
      [NO_ENTRY_ALLOWED]: {alert: 'http.E216'},
    } as const;
    showRefusal(this, failure, rows);
    if (failureCode(failure) === RESULT_CODES.GAME_LOGIN_FAIL) return;
    // In the credit area a refusal starts over from the whole balance.
    this.handleGameInfoRefresh(this.rules.isCredit && typeof failure !== 'string' ? undefined : typed, {loading: true});
  }

  /** Puts the amount that the platform takes into the field. The user starts again. */
  private offerAmount(amount: Amount) {
    this.changeAmount({type: 'corrected', amount});
    const lead = t('page.Game_Transfer_Amount');
    const limit = this.rules.isCredit ? joined(lead, amount) : `${lead} ${amount}`;
    tell(this, {title: limit + t('page.Game_Confirm')});
  }

  /** The credit has moved. Unless the game covers this screen, its button must now become the way back. */
  private async handleGameOpen(offer: PlatformOffer, answer: LoginAnswer) {
    const opening = this.isOnTop() ? openingOf(offer, answer) : undefined;
    if (opening && this.rules.marks.includes(opening.by)) markGameLogin('game');
    if (opening?.by === 'gameScreen') return this.openGameScreen(offer, opening.address);
    if (opening && (opening.by === 'app' || isWebAddress(opening.address)))
      await links.open(opening.address).catch(() => this.offerToOpen(opening.address));
    this.handleGameInfoRefresh();
  }

  /** A browser may block a window that opens after an answer. It lets one open at a press. */
  private offerToOpen(address: string) {
    if (!isWebAddress(address)) return;
    const {Name: title} = this.props.params;
    tell(this, {title, confirmTitle: t('page.Game_In'), confirmAction: () => void openLink(address)});
  }

  private openGameScreen({OpenMethod, ViewingMethod, Maximize, Countdown}: PlatformOffer, GameUrl: string) {
    const game = {...this.props.params};
    const {PlatformCode} = game;
    // Not `navPush`, which would drop the step after a quick answer.
    this.props.dispatch(
      pushRoute('game', {GameUrl, OpenMethod, ViewingMethod, game, Maximize, PlatformCode, Countdown}),
    );
  }

  private handleQuite() {
    this.quit.start((dispatch) =>
      dispatch(
        doGameQuit(this.target, this.rules.signsOutFirst(this.target.PlatformCode), () => {
          this.doubtBalance();
          this.handleGameInfoRefresh();
        }),
      ),
    );
  }

  private handleRecords = () => {
    const {Name: gameName, PlatformId: gameId, PlatformCode} = this.props.params;
    this.navPush('gameRecord', {type: false, gameName, gameId, PlatformCode});
  };

  private handleAgree = (isAgree: boolean) => this.setState({isAgree});

  private handleTerms = () => {
    const content = this.state.offer?.TipsContent ?? '';
    InfoDialog.show({theme: this.props.theme, title: t('page.Common_Service_Agreement'), content});
  };

  protected renderAgreement() {
    const {offer, isAgree} = this.state;
    if (!offer?.IsShowTips) return null;
    return (
      <AgreementRow theme={this.props.theme} isAgree={isAgree} onChange={this.handleAgree} onOpen={this.handleTerms} />
    );
  }

  protected renderMainButton() {
    const isEnabled = !this.isKnown || this.state.isAgree || this.isPlaying;
    return <MainButton theme={this.props.theme} face={this.face} isEnabled={isEnabled} onPress={this.handleGameOpt} />;
  }

  render() {
    const {theme, params} = this.props;
    return (
      <Page
        theme={theme}
        isPlain
        content={<PlatformTitle code={params.PlatformCode} name={params.Name} />}
        right={
          <SvgIcon
            name={ICONS.vq_game_record}
            size={27}
            color={THEME_PALETTES[theme].themeColor}
            style={styles.records}
          />
        }
        rightLabel={t('page.Game_Record')}
        rightAction={this.handleRecords}
      >
        {this.renderBody()}
        <AccountWatcher onChange={(quietly) => this.handleGameInfoRefresh(this.chosen, {quietly})} />
      </Page>
    );
  }
}

/** An address that the system will not open is let be. It is not asked first: iOS denies every scheme not declared. */
async function openLink(address: string | null | undefined) {
  if (address) await links.open(address).catch(silently);
}

const styles = StyleSheet.create({records: {paddingHorizontal: 15}});
