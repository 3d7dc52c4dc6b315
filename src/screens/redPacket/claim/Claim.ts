import {AngPaoOpenType, AngPaoStatus} from '@/components/codes/angPaoStatus';
import type {RealNameFlowType} from '@/components/codes/flowTypes';
import {msSince} from '@/core/basics/dateUtil';
import type {BaseScreen} from '@/core/navigation/BaseScreen';
import {API_PATHS} from '@/core/network/apiPaths';
import {callApi, type Failure} from '@/core/network/callApi';
import {PressGuard} from '@/core/network/PressGuard';
import {showFailure} from '@/core/network/showFailure';
import {tell} from '@/core/overlay/alerts';
import {Toast} from '@/core/overlay/Toast';
import {openScanner} from '@/domain/friends/openScanner';
import type {Payer} from '@/domain/payment/payer';
import {tellPayer} from '@/domain/payment/refusals';
import {doRealNameRefresh} from '@/domain/realName/realNameCheck';
import type {RealNameInfo} from '@/domain/realName/realNameParams';
import {remindOfRealName} from '@/domain/realName/realNameReminder';
import type {ClaimedAngPao, ClaimStart} from '@/domain/redPacket/redPacketParams';
import {t} from '@/i18n';
import {reasonOf, refusedClaim, type ClaimState} from './claimRules';

/** The coin turns for at least this long. */
const SHORTEST_OPENING_MS = 1500;
const EARLIER_CLAIM_DELAY_MS = 500;

type ClaimScreen = Payer & Pick<BaseScreen, 'after' | 'hasClosed' | 'navReplace'>;

type ClaimOptions = {
  /** The screen's route parameters. */
  start: Partial<ClaimStart>;
  realNameFlow: RealNameFlowType;
  onChange: (claim: ClaimView) => void;
};

/**
 * `wrongCodes` counts how often the typed code was thrown away. With `isClaimed` the money is the user's, and the
 * packet is about to open.
 */
export type ClaimView = ClaimState & {wrongCodes: number; isClaimed?: boolean};

/** Without its screen, what the packet would have said fits in a toast. */
function showLateRefusal(failure: Failure<ClaimedAngPao | null>, claim: ClaimState) {
  const {type, angPaoInfo} = refusedClaim(claim, failure);
  if (type === AngPaoOpenType.Open_Fail) Toast.showError({title: t(reasonOf(angPaoInfo, false))});
  else showFailure(failure);
}

/** Takes a screen from a code, or from a closed packet, to what the packet holds. */
export class Claim {
  view: ClaimView;
  /** As it was handed in or has been typed. */
  code: string;
  readonly cameWithScreen: boolean;
  private readonly guard: PressGuard;
  private hasSucceeded = false;

  constructor(
    private readonly screen: ClaimScreen,
    private readonly options: ClaimOptions,
  ) {
    const {type = AngPaoOpenType.NotOpened, code = '', angPaoInfo} = options.start;
    this.view = {type, angPaoInfo: angPaoInfo ?? {}, wrongCodes: 0};
    this.code = code;
    this.cameWithScreen = Boolean(angPaoInfo);
    this.guard = new PressGuard(screen.props.dispatch);
  }

  /** For a screen that has just opened. */
  mentionEarlierClaim() {
    if (this.view.angPaoInfo.Status !== AngPaoStatus.Custom_Received_Self) return;
    this.screen.after(EARLIER_CLAIM_DELAY_MS, () => this.tellOfEarlierClaim());
  }

  readonly type = (code: string) => {
    this.code = code.trim();
  };

  readonly scan = () => openScanner(this.screen, {isAngPao: true});

  readonly open = () => {
    if (this.hasSucceeded) return;
    this.guard.run((dispatch) => {
      const isTyped = this.view.type === AngPaoOpenType.NotOpened;
      if (!isTyped) this.show({type: AngPaoOpenType.Open_Progress});
      const began = Date.now();
      dispatch(
        callApi<ClaimedAngPao | null, ClaimedAngPao | null>({
          api: API_PATHS.API_ANGPAO_RECEIVE,
          body: JSON.stringify({Code: this.code}),
          loading: isTyped,
          success: (packet) => this.reveal(packet ?? this.view.angPaoInfo, SHORTEST_OPENING_MS - msSince(began)),
          failCatch: (failure) => this.follow(failure),
        }),
      );
    });
  };

  /** The money is the user's by now, so the timer outlives the screen, and the packet then opens on a new one. */
  private reveal(angPaoInfo: ClaimedAngPao, wait: number) {
    this.hasSucceeded = true;
    const opened = {type: AngPaoOpenType.Opened, angPaoInfo};
    const showOpened = () =>
      this.screen.hasClosed() ? this.screen.navReplace('redReceiveCode', opened) : this.show(opened);
    if (wait <= 0) return showOpened();
    if (!this.screen.hasClosed()) this.show({isClaimed: true});
    setTimeout(showOpened, wait);
  }

  private follow(failure: Failure<ClaimedAngPao | null>) {
    if (this.screen.hasClosed()) return showLateRefusal(failure, this.view);
    const {reaction, type, angPaoInfo} = refusedClaim(this.view, failure);
    this.show({type, angPaoInfo});
    if (reaction === 'notForYou') tellPayer(this.screen, {alert: 'http.E296'});
    else if (reaction === 'claimedBefore') this.tellOfEarlierClaim();
    else if (reaction === 'realName') this.handleRealNameCheck();
    else if (reaction) showFailure(failure);

    if (reaction === 'wrongCode' && !this.options.start.code) {
      this.code = '';
      this.show({wrongCodes: this.view.wrongCodes + 1});
    }
  }

  private handleRealNameCheck() {
    const remind = (info: RealNameInfo) => remindOfRealName(this.screen, info, this.options.realNameFlow);
    this.screen.props.dispatch(doRealNameRefresh(remind, {sendsLanguage: false}));
  }

  private tellOfEarlierClaim() {
    tell(this.screen, {content: t('http.E292')});
  }

  private show(change: Partial<ClaimView>) {
    this.view = {...this.view, ...change};
    this.options.onChange(this.view);
  }
}
