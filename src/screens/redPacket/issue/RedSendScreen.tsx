import {StyleSheet, View} from 'react-native';
import {FLOW_TYPES} from '@/components/codes/flowTypes';
import {isVerified} from '@/components/codes/realNameGate';
import {isAbsent} from '@/components/money/amount';
import {feeLines} from '@/components/money/feeLines';
import {NoticeBar} from '@/components/notice/NoticeBar';
import {RedPacketUtil} from '@/components/redPacket/redPacketUtil';
import {CommonStyles} from '@/core/look/commonStyles';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {AccountWatcher} from '@/core/navigation/AccountWatcher';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import type {Failure} from '@/core/network/callApi';
import {PressGuard} from '@/core/network/PressGuard';
import {QUIETLY, showFailure} from '@/core/network/showFailure';
import type {AppThunk} from '@/core/store/state';
import {CodeStep} from '@/domain/payment/CodeStep';
import {exceedsBalance, isLargeAmount} from '@/domain/payment/largeAmount';
import {Payment} from '@/domain/payment/Payment';
import {PaymentKeypad} from '@/domain/payment/PaymentKeypad';
import {PinStep} from '@/domain/payment/PinStep';
import {LACKS_MONEY, REFUSED, showRefusal, tellPayer, type Refusals} from '@/domain/payment/refusals';
import {doRealNameRefresh} from '@/domain/realName/realNameCheck';
import type {RealNameInfo} from '@/domain/realName/realNameParams';
import {remindOfRealName} from '@/domain/realName/realNameReminder';
import {LINK_PACKET, type LinkPacket} from '@/domain/redPacket/linkPackets';
import {t} from '@/i18n';
import {Claim, type ClaimView} from '../claim/Claim';
import {ClaimStage} from '../claim/ClaimStage';
import {PacketKind, type Kind} from '../packetKinds';
import {PacketBackground} from '../skin/PacketPage';
import {IssueBar} from './IssueBar';
import {doAngPaoSettingGet} from './issueCalls';
import {IssueForm} from './IssueForm';
import {
  costOf,
  issueFields,
  missedLimitText,
  type AngPaoSetting,
  type IssueOrder,
  type MissedLimit,
} from './issueRules';

type State = {
  isClaiming: boolean;
  kind: Kind;
  /** Counts the choices of a kind, each of which empties the form. */
  round: number;
  /** The two change together, so that no figure stands under another currency's code. */
  Currency: string;
  setting: AngPaoSetting;
  errorTips: string;
  claim: ClaimView;
};

/** Issues a packet that is shared by link or code; its second tab claims one. */
export class RedSendScreen extends BaseScreen<'redSend', object, State> {
  private readonly guard = new PressGuard(this.props.dispatch);
  private readonly payment = new Payment(this, LINK_PACKET, (reread) => {
    const empty = ({round, setting}: State) => ({round: round + 1, setting: {...setting, CashBalance: undefined}});
    this.setState(empty, reread);
  });
  private readonly code = new CodeStep(this, FLOW_TYPES.BIG_AMOUNT_RED_BAG);
  private readonly pin = new PinStep(this, {
    onPin: (pin) => this.handleAngPaoSend(pin),
    onPinSet: () => this.setState(({setting}) => ({setting: {...setting, IsSettingServicePassWord: true}})),
  });
  private readonly claim = new Claim(this, {
    start: {},
    realNameFlow: FLOW_TYPES.REAL_NAME_AUTH_ANGPAO_RECEIVE_CODE,
    onChange: (claim) => this.setState({claim}),
  });
  private latestQuestion: object | undefined;

  state: State = {
    isClaiming: false,
    kind: PacketKind.lucky,
    round: 0,
    Currency: this.readState().user.Currency,
    setting: {},
    errorTips: '',
    claim: this.claim.view,
  };

  componentDidMount() {
    this.reload();
  }

  private reload = () => this.props.dispatch(this.handleAngPaoSettingGet(this.state));

  /** Goes on with the fresh settings, unless they ask for a verified name that the user lacks. */
  private handleAngPaoSettingGet(
    {kind, Currency}: Pick<State, 'kind' | 'Currency'>,
    next?: (setting: AngPaoSetting) => void,
  ): AppThunk {
    return (dispatch, getState) => {
      const question = (this.latestQuestion = {});
      const take = (setting: AngPaoSetting) => {
        if (question !== this.latestQuestion) return;
        this.setState({Currency, setting});
        if (!getState().app.IsRealNameAuth || !setting.IsRealNameAuth) return next?.(setting);
        const gate = (info: RealNameInfo) =>
          isVerified(info) ? next?.(setting) : remindOfRealName(this, info, FLOW_TYPES.REAL_NAME_AUTH_ANGPAO_SEND);
        dispatch(doRealNameRefresh(gate, {sendsLanguage: false}));
      };
      dispatch(doAngPaoSettingGet(kind, Currency, take));
    };
  }

  private changeKind = (kind: Kind) =>
    this.setState(({round}) => ({kind, round: round + 1, errorTips: ''}), this.reload);

  private changeCurrency = (Currency: string) =>
    this.props.dispatch(this.handleAngPaoSettingGet({kind: this.state.kind, Currency}));

  /** What is claimed on the second tab can be given on the first. */
  private showTab = (isClaiming: boolean) => {
    this.setState({isClaiming});
    if (!isClaiming) this.readBalance();
  };

  private showNotice = (errorTips: string) => {
    if (errorTips !== this.state.errorTips) this.setState({errorTips});
  };

  private preview = (BlessingWords: string) => this.navPush('redSkin', {BlessingWords});

  /** Without a known balance it only asks for that. */
  private submit = (order: IssueOrder) => {
    const next = isAbsent(this.state.setting.CashBalance)
      ? undefined
      : (setting: AngPaoSetting) => this.handleAngPaoSendVerify(order, setting);
    this.guard.run((dispatch) => dispatch(this.handleAngPaoSettingGet(order, next)));
  };

  private handleAngPaoSendVerify(order: IssueOrder, setting: AngPaoSetting) {
    if (!this.isOnTop()) return;
    const {amount, fee} = costOf(order, setting);
    if (exceedsBalance(setting.CashBalance, amount, fee)) return tellPayer(this, LACKS_MONEY);
    const countError = RedPacketUtil.checkNumberLimit(order.count, setting.Setting);
    if (countError) return this.showNotice(countError);
    if (!setting.IsSettingServicePassWord) return this.pin.offerToSet();
    const {ServiceCharge} = setting;
    this.payment.begin({...issueFields(order, setting), total: amount, fee, ServiceCharge}, () =>
      this.code.pass(isLargeAmount(setting, amount, fee), this.pin.ask),
    );
  }

  private handleAngPaoSend(ServicePassWord: string) {
    const proof = this.code.take();
    const attempt = ({total: _, fee: __, ServiceCharge: ___, ...fields}: LinkPacket) => ({
      body: JSON.stringify({...fields, ...proof, ServicePassWord}),
    });
    this.payment.send<MissedLimit>(attempt, this.follow);
  }

  private readonly follow = (failure: Failure<MissedLimit>) => {
    const refusals: Refusals<MissedLimit> = {
      [REFUSED.codeDue]: () => this.code.askServer(this.pin.ask),
      [REFUSED.balanceTooLow]: {alert: 'page.AngPao_Send_Fail_Tip'},
      [REFUSED.inGame]: {warning: 'http.E286_03'},
      E293: (limit) => {
        const text = missedLimitText(this.state.kind, limit);
        this.showNotice(text);
        if (!text) showFailure(failure);
      },
    };
    showRefusal(this, failure, refusals);
  };

  /**
   * Without the overlay and the toast, which would hide why it is read. Replaces only the settings that showed when it
   * was asked: others may have come for a choice of the user's, or for his press.
   */
  private readBalance = (quietly = QUIETLY) => {
    const {kind, Currency, setting: shown} = this.state;
    const take = (setting: AngPaoSetting) =>
      shown === this.state.setting ? this.setState({setting}) : quietly.failCatch();
    this.props.dispatch(doAngPaoSettingGet(kind, Currency, take, quietly));
  };

  render() {
    const {theme} = this.props;
    const {isClaiming, kind, round, Currency, setting, errorTips, claim} = this.state;
    return (
      <View style={CommonStyles.container(theme)}>
        <AccountWatcher alsoOnReturn onChange={this.readBalance} />
        {isClaiming && <PacketBackground />}
        <IssueBar
          theme={theme}
          isClaiming={isClaiming}
          onTab={this.showTab}
          onHistory={() => this.navPush('redHistory')}
        />
        {!!errorTips && <NoticeBar theme={theme} type="error" detail={errorTips} />}
        <View style={isClaiming ? styles.hidden : styles.shown}>
          <IssueForm
            {...{theme, kind, round, Currency, setting}}
            onKind={this.changeKind}
            onCurrency={this.changeCurrency}
            onNotice={this.showNotice}
            onPreview={this.preview}
            onSend={this.submit}
          />
        </View>
        {isClaiming && <ClaimStage theme={theme} claim={this.claim} view={claim} />}
        <PaymentKeypad
          payment={this.payment}
          pin={this.pin}
          lines={({total: amount, Currency: currency, fee, ServiceCharge}) =>
            feeLines({amount, currency, fee, ServiceCharge})
          }
          title={t('page.Pin_Password')}
          subTitle={t('page.RedBag_Send')}
          subContent={setting.IsSettingServicePassWord && <Text style={styles.cash}>({t('page.Common_Cash')})</Text>}
        />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  shown: {flex: 1},
  hidden: {display: 'none'},
  cash: {fontSize: StyleConstants.textSmall, color: StyleConstants.grayColor},
});
