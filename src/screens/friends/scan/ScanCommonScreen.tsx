import {API_PATHS} from '@/core/network/apiPaths';
import {callApi, failureCode, type Failure, type RequestDescription} from '@/core/network/callApi';
import {showFailure} from '@/core/network/showFailure';
import {tell} from '@/core/overlay/alerts';
import type {Sparse} from '@/core/store/userRecord';
import {doUserGet, IS_FRIEND, type SinglePlayerInfo} from '@/domain/friends/players';
import {doMucGetCount, NOT_A_MEMBER} from '@/domain/groups/groupCalls';
import {isOutsider, type ScannedGroup} from '@/domain/groups/groupRecords';
import {enterScannedGroup} from '@/domain/groups/groupRows';
import {doAngPaoQuery} from '@/domain/redPacket/angPaoQuery';
import {withAccount} from '@/domain/user/accountCalls';
import type {KioskAccount, Payee} from '@/domain/wallet/walletParams';
import {GATE_MODES, handleRealNameCheck, warnOfUnverified, type GateMode} from '../friendGate';
import {BaseScanner} from './BaseScanner';
import {lacksVerification, purposeOf, type DecodedCode} from './decodedCode';
import {readScannedText} from './scannedText';
import {ScannerGround, ScannerView} from './ScannerView';

/** Starting the camera while the screen slides in would make it stutter. */
const CAMERA_DELAY_MS = 500;
const PAUSE_AFTER_FAILURE_MS = 2000;

type Availability = Payee & Sparse<{IsTransferRealName: boolean; IsUserRealName: boolean}>;

/** Reads every code that the app knows, and gives way to the screen that it leads to. */
export class ScanCommonScreen extends BaseScanner<'scanCommon'> {
  protected readonly albumPermission = 'camera';

  componentDidMount() {
    this.after(CAMERA_DELAY_MS, () => this.setState({visible: true}));
  }

  private readonly rearmLater = () => this.rearmAfter(PAUSE_AFTER_FAILURE_MS);

  /** However the alert is closed, scanning goes on. */
  private readonly closingAlert = {confirmAction: this.rearmLater, autoCloseAction: this.rearmLater};

  protected handleScanInfo(text: string) {
    const scanned = readScannedText(text, this.props.params);
    switch (scanned.kind) {
      case 'redPacket':
        return this.handleAngPao(scanned.code);
      case 'token':
        return this.ask<DecodedCode>(API_PATHS.API_REFERRER_DECODE, {Decryption: scanned.token}, (decoded) =>
          this.follow(decoded, scanned),
        );
      case 'address':
        return this.openAddress(text);
      case 'unknown':
        return this.refuse();
    }
  }

  private follow(decoded: DecodedCode, {token, mayBeGroup}: {token: string; mayBeGroup: boolean}) {
    const {params} = this.props;
    const userId = decoded.UserId ?? '';
    switch (purposeOf(decoded, {...params, mayBeGroup, user: this.readState().user})) {
      case 'profile':
        return this.gated(params.isFriend ? GATE_MODES.addFriend : GATE_MODES.either, () => this.handleFriend(userId));
      case 'transfer':
        return this.gated(GATE_MODES.transfer, () => this.handleTransfer(userId));
      case 'ownTransfer':
        return this.refuse('http.Scan_Self_Tip');
      case 'kiosk':
        return this.handleKiosk(token);
      case 'group':
        return this.handleMuc(decoded);
      case 'unknown':
        return this.refuse();
    }
  }

  /**
   * `then` runs only for an answer with a record, and while the scanner shows. In every other case scanning goes on; an
   * empty answer means that the platform does not know the code.
   */
  private ask<Answer>(
    api: string,
    fields: object,
    then: (answer: Answer) => void,
    handling: Pick<RequestDescription, 'loading' | 'failCatch'> = {loading: false},
  ) {
    const success = (answer: Answer | null) => {
      if (!this.isOnTop()) return this.rearmLater();
      return answer ? then(answer) : this.refuse();
    };
    this.props.dispatch(callApi({api, body: JSON.stringify(fields), success, failOut: this.rearmLater, ...handling}));
  }

  private gated(mode: GateMode, action: () => void) {
    handleRealNameCheck(this, mode, action, {step: 'navReplace', onStopped: this.rearmLater});
  }

  private handleAngPao(code: string) {
    this.props.dispatch(
      doAngPaoQuery(code, {
        noRepeat: true,
        open: (start) => this.leave(() => this.navReplace('redReceiveCode', start)),
        showAlert: ({title}) => tell(this, {title, ...this.closingAlert}),
        onFound: this.rearmLater,
        onFailure: this.rearmLater,
        dropped: this.rearmLater,
      }),
    );
  }

  private handleFriend(userId: string) {
    const follow = (player: SinglePlayerInfo) => {
      if (!Object.keys(player).length) return this.rearmLater();
      const open = () =>
        this.leave(() => this.navReplace(player.Status === IS_FRIEND ? 'friendDetail' : 'friendAdd', player));
      if (!lacksVerification(player, this.props.params)) return open();
      warnOfUnverified(this, 'page.Real_Name_Tip_User', {...this.closingAlert, confirmAction: open});
    };
    this.props.dispatch(doUserGet(userId, follow, {failOut: this.rearmLater}));
  }

  private leaveToPay(step: () => void) {
    withAccount(this, () => this.leave(step), this.rearmLater);
  }

  private handleTransfer(UserId: string) {
    this.ask<Availability>(API_PATHS.API_CHECK_TRANSFER_STATUS, {UserId}, (payee) => {
      if (payee.IsTransferRealName && !payee.IsUserRealName)
        warnOfUnverified(this, 'page.Real_Name_Tip_User', this.closingAlert);
      else this.leaveToPay(() => this.navReplace('transfer', payee));
    });
  }

  private handleKiosk(QrDesc: string) {
    this.ask<Omit<KioskAccount, 'QrDesc'>>(API_PATHS.API_TRANSFER_QZ_INFO, {QrDesc}, (account) =>
      this.leaveToPay(() => this.navReplace('transferQz', {...account, QrDesc})),
    );
  }

  private handleMuc({GroupId}: DecodedCode) {
    const {dispatch} = this.props;
    const follow = (group: ScannedGroup) => {
      if (isOutsider(group.ChatGroupStatus)) return this.leave(() => this.navReplace('mucApply', group));
      // The chat opens only together with its room, so that leaving the scanner early leaves none open.
      const enter = (membersNum: number) =>
        this.leave(() => {
          dispatch(enterScannedGroup(group, {membersNum}));
          this.navReplace('chatRoom');
        });
      dispatch(doMucGetCount(GroupId, enter, {failOut: this.rearmLater}));
    };
    const failCatch = (failure: Failure) => {
      this.rearmLater();
      if (failureCode(failure) === NOT_A_MEMBER) this.refuse();
      else showFailure(failure);
    };
    this.ask(API_PATHS.API_MUC_GET_INFO, {GroupId}, follow, {failCatch});
  }

  render() {
    return this.state.visible ? <ScannerView {...this.scannerProps()} /> : <ScannerGround />;
  }
}
