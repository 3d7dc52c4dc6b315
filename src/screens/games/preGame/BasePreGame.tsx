import type {ReactNode} from 'react';
import {StyleSheet} from 'react-native';
import {Draft, FromDraft} from '@/components/form/Draft';
import {exact, isAbsent, type Absent, type Amount} from '@/components/money/amount';
import {UNKNOWN} from '@/components/money/amountTexts';
import {Page} from '@/components/page/Page';
import {InfoDialog} from '@/components/sheets/InfoDialog';
import {ICONS} from '@/core/look/icons';
import {THEME_PALETTES} from '@/core/look/palettes';
import {SvgIcon} from '@/core/look/SvgIcon';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {API_PATHS} from '@/core/network/apiPaths';
import {callApi, failureCode, type Failure} from '@/core/network/callApi';
import {partOfPress} from '@/core/network/press';
import {RESULT_CODES} from '@/core/network/resultCodes';
import {showFailure} from '@/core/network/showFailure';
import {tell} from '@/core/overlay/alerts';
import {UpToDate} from '@/core/readings/UpToDate';
import type {AppDispatch, RootState} from '@/core/store/state';
import {REFUSED, showRefusal} from '@/domain/payment/refusals';
import {joined, resultText, t} from '@/i18n';
import {checkApp} from '@/platform/device/otherApps';
import {enterGame, exitOf, isLoginInDoubt, leaveGame, loseLogin, moveCredit} from '../gameCredit';
import {isSameSeat, PLAYING, type GamePlatform, type OpenGame} from '../gamePlatform';
import {PlatformTitle} from '../PlatformTitle';
import {
  amountAfter,
  amountOf,
  isTooMuch,
  roundedDown,
  UNTOUCHED,
  written,
  type AmountEvent,
  type Funds,
} from './amountModel';
import {platformOffer} from './offerReading';
import {openGame} from './openGame';
import {appOf, type LoginAnswer, type Opening, type PlatformOffer} from './platformOffer';
import {AgreementRow, MainButton} from './preGameParts';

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
  /** The refusals of the balance that close the screen. */
  unavailable: readonly string[];
  /** The ways of opening a game that leave the login marker. */
  marks: readonly Opening['by'][];
};

type PreGameState = {
  /** The terms to which the user has agreed. Others may come with any answer. */
  agreedTo?: string;
  /** "M" for the mobile pages, "P" for those of a PC. */
  selectValue: string;
};

const UNKNOWN_OFFER: PlatformOffer = {};
const NO_ENTRY_ALLOWED = 'E216';
const LOGIN_TYPE = {mobile: 1, pc: 3};

const select = ({user, game}: RootState) => ({Currency: user.Currency, open: game.GamePlaying});
type StoreProps = ReturnType<typeof select>;

/** Moves credit into one platform, opens its game, and fetches the credit back. */
export abstract class BasePreGame extends BaseScreen<'gamePre', StoreProps, PreGameState> {
  static select = select;

  state = this.firstState();
  protected readonly amount = new Draft(UNTOUCHED);
  private hasToldFailure = false;

  protected abstract get rules(): PreGameRules;
  protected abstract renderBody(offer: PlatformOffer): ReactNode;

  protected firstMode() {
    return '';
  }

  protected rememberMode() {}

  private firstState(): PreGameState {
    return {agreedTo: undefined, selectValue: this.firstMode()};
  }

  /** What every request names. */
  private get target() {
    const Currency = this.rules.isCredit ? undefined : this.props.Currency;
    return {PlatformCode: this.props.params.PlatformCode, Currency};
  }

  private get question() {
    return {...this.target, UserCode: this.readState().user.UserId, Language: this.rules.balanceLanguage()};
  }

  /** For handlers. What is drawn gets it from `UpToDate`. */
  private get offer() {
    return platformOffer.in(this.readState(), this.question) ?? UNKNOWN_OFFER;
  }

  protected fundsOf({Balance, RewardBalance, IsReward}: PlatformOffer): Funds {
    return {
      currency: this.props.Currency,
      isCredit: this.rules.isCredit,
      Balance: Balance ?? undefined,
      RewardBalance: RewardBalance ?? 0,
      IsReward: Boolean(IsReward),
    };
  }

  protected isSingleWallet({isSingleWallet}: PlatformOffer) {
    return !this.rules.isCredit && Boolean(isSingleWallet);
  }

  /** Without a balance nothing may move, unless the platform plays from the wallet itself. */
  private isKnown(offer: PlatformOffer) {
    return !isAbsent(offer.Balance) || this.isSingleWallet(offer);
  }

  protected writeBalance(amount: Amount | Absent, offer: PlatformOffer) {
    return isAbsent(offer.Balance) || isAbsent(amount) ? UNKNOWN : written(amount, this.fundsOf(offer));
  }

  private isPlaying({Status}: PlatformOffer) {
    if (!isAbsent(Status)) return Status === PLAYING;
    return isSameSeat(this.props.open, this.target) && !isLoginInDoubt(this.readState());
  }

  /** The wallet, which opens from here, can switch the currency. That of the account may come late. */
  componentDidUpdate({Currency: before}: StoreProps) {
    if (this.props.Currency === before || !this.props.Currency) return;
    this.setState(this.firstState());
    if (before) this.startOver();
  }

  /** The field shows the whole balance again. Nothing else may take from the user what he has typed. */
  protected startOver() {
    this.amount.set(UNTOUCHED);
  }

  private changeAmount(event: AmountEvent) {
    this.amount.set(amountAfter(this.amount.value, event, this.fundsOf(this.offer)));
  }

  private handleTyping = (text: string) => this.changeAmount({type: 'typed', text});
  protected handleQuickAmount = (amount: number) => this.changeAmount({type: 'quick', amount});

  /** Says once why there is no balance. The page goes on asking for it. */
  private takeFailure = (failure: Failure) => {
    const isUnavailable = this.rules.unavailable.includes(failureCode(failure));
    if (isUnavailable) tell(this, {title: resultText('E174'), confirmAction: () => this.navPop()});
    else if (!this.hasToldFailure && this.isOnTop() && !this.isKnown(this.offer)) {
      this.hasToldFailure = true;
      showFailure(failure);
    }
    return isUnavailable;
  };

  private handleGameOpt = () => {
    const {offer} = this;
    const isKnown = this.isKnown(offer);
    const isInDoubt = isLoginInDoubt(this.readState());
    if (isKnown && !isInDoubt) return void this.handleGameStart();
    // What he has typed he has seen, also before there is a balance. An emptied field says nothing yet.
    const hasSeen = isKnown || (!isInDoubt && exact(this.amount.value.text).gt(0));
    const seen = hasSeen ? this.amountIn(offer) : undefined;
    const isAsSeen = () => !this.isPlaying(this.offer) && this.amountIn(this.offer) === seen;
    const mayStart = () => this.isKnown(this.offer) && this.hasAgreed(this.offer) && !this.lacksMoney(this.offer);
    // The answer may be slow, and the user have left.
    const goOn = () => void (this.isOnTop() && isAsSeen() && mayStart() && this.handleGameStart());
    this.props.dispatch(platformOffer.ask(this.question, goOn));
  };

  private lacksMoney(offer: PlatformOffer, entry = this.amount.value) {
    return !this.isPlaying(offer) && !this.isSingleWallet(offer) && isTooMuch(entry, this.fundsOf(offer));
  }

  private hasAgreed({IsShowTips, TipsContent}: PlatformOffer) {
    return !IsShowTips || this.state.agreedTo === (TipsContent ?? '');
  }

  private amountIn(offer: PlatformOffer) {
    return this.isSingleWallet(offer) ? '0' : amountOf(this.amount.value, this.fundsOf(offer));
  }

  private async handleGameStart() {
    const {offer} = this;
    const {name} = appOf(offer);
    // The phone may fall asleep while it looks for the game's app.
    const logIn = partOfPress((dispatch: AppDispatch) => this.handleLogin(dispatch, offer));
    // The button may be just about to say so, and the user leave before the phone has looked.
    if (name && !((await checkApp(name)) && this.isOnTop())) return;
    const rounded = this.isSingleWallet(offer) ? undefined : roundedDown(this.amount.value, this.fundsOf(offer));
    if (rounded) this.offerAmount(rounded);
    else this.props.dispatch(moveCredit(logIn));
  }

  private handleLogin(dispatch: AppDispatch, offer: PlatformOffer) {
    const {target} = this;
    const amount = this.amountIn(offer);
    dispatch(
      callApi<LoginAnswer, Amount | null>({
        api: API_PATHS.API_GAME_LOGIN,
        body: JSON.stringify({
          ...target,
          UserCode: this.readState().user.UserId,
          Language: this.rules.loginLanguage(),
          GameCurrencyNumber: this.isSingleWallet(offer) ? amount : exact(amount).toNumber(),
          CurrentLoginType: this.state.selectValue === 'P' ? LOGIN_TYPE.pc : LOGIN_TYPE.mobile,
        }),
        success: (answer) => {
          this.props.dispatch(enterGame(target));
          this.startOver();
          this.rememberMode();
          const game = {...this.props.params, ...target};
          void openGame(this, {game, offer, answer, marks: this.rules.marks});
        },
        failCatch: (failure) => {
          if (failure === 'HttpTooLate') return showFailure(failure);
          if (typeof failure === 'string') this.props.dispatch(loseLogin(target));
          else if (failure.Status !== RESULT_CODES.GAME_LOGIN_FAIL)
            this.props.dispatch(platformOffer.doubt(this.question));
          showRefusal(this, failure, {
            [RESULT_CODES.GAME_LOGIN_FAIL]: (allowed?: Amount | null) => this.offerAmount(allowed ?? 0),
            [REFUSED.walletFrozen]: {alert: 'page.Game_Forbidden_Tip'},
            [NO_ENTRY_ALLOWED]: {alert: 'http.E216'},
          });
        },
      }),
    );
  }

  /** Puts the amount that the platform takes into the field. The user starts again. */
  private offerAmount(amount: Amount) {
    this.changeAmount({type: 'corrected', amount});
    const lead = t('page.Game_Transfer_Amount');
    const limit = this.rules.isCredit ? joined(lead, amount) : `${lead} ${amount}`;
    tell(this, {title: limit + t('page.Game_Confirm')});
  }

  private handleQuite = () => {
    this.startOver();
    this.props.dispatch(leaveGame(exitOf(this.target)));
  };

  private handleRecords = () => {
    const {Name: gameName, PlatformId: gameId, PlatformCode} = this.props.params;
    this.navPush('gameRecord', {type: false, gameName, gameId, PlatformCode});
  };

  protected amountRules({Balance}: Funds) {
    const isKnown = !isAbsent(Balance);
    const placeholder = isKnown ? undefined : UNKNOWN;
    return {isGame: isKnown, placeholder, maxAmount: Balance, onChangeText: this.handleTyping};
  }

  protected renderAgreement({IsShowTips, TipsContent}: PlatformOffer) {
    const {theme} = this.props;
    if (!IsShowTips) return null;
    const content = TipsContent ?? '';
    const showTerms = () => InfoDialog.show({theme, title: t('page.Common_Service_Agreement'), content});
    const agree = (isAgree: boolean) => this.setState({agreedTo: isAgree ? content : undefined});
    return <AgreementRow theme={theme} isAgree={this.state.agreedTo === content} onChange={agree} onOpen={showTerms} />;
  }

  protected renderMainButton(offer: PlatformOffer) {
    const {theme} = this.props;
    const isPlaying = this.isPlaying(offer);
    return (
      <FromDraft of={this.amount} pick={(entry) => this.lacksMoney(offer, entry)}>
        {(lacksMoney) => (
          <MainButton
            theme={theme}
            offer={offer}
            isPlaying={isPlaying}
            lacksMoney={lacksMoney}
            isEnabled={!this.isKnown(offer) || isPlaying || this.hasAgreed(offer)}
            onPress={isPlaying ? this.handleQuite : this.handleGameOpt}
          />
        )}
      </FromDraft>
    );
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
        <UpToDate reading={platformOffer} about={this.question} takesFailure={this.takeFailure}>
          {(offer) => this.renderBody(offer ?? UNKNOWN_OFFER)}
        </UpToDate>
      </Page>
    );
  }
}

const styles = StyleSheet.create({records: {paddingHorizontal: 15}});
