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
import {BaseScreen} from '@/core/navigation/BaseScreen';
import type {Failure} from '@/core/network/callApi';
import {PressGuard} from '@/core/network/PressGuard';
import {showFailure} from '@/core/network/showFailure';
import {UpToDate} from '@/core/readings/UpToDate';
import type {AppThunk, RootState} from '@/core/store/state';
import {CodeStep} from '@/domain/payment/CodeStep';
import {exceedsBalance, isLargeAmount} from '@/domain/payment/largeAmount';
import {Payment} from '@/domain/payment/Payment';
import {PaymentKeypad} from '@/domain/payment/PaymentKeypad';
import {PinStep} from '@/domain/payment/PinStep';
import {LACKS_MONEY, REFUSED, showRefusal, tellPayer, type Refusals} from '@/domain/payment/refusals';
import {doRealNameRefresh} from '@/domain/realName/realNameCheck';
import type {RealNameInfo} from '@/domain/realName/realNameParams';
import {remindOfRealName} from '@/domain/realName/realNameReminder';
import {LINK_PACKET} from '@/domain/redPacket/linkPackets';
import {t} from '@/i18n';
import {Claim, type ClaimView} from '../claim/Claim';
import {ClaimStage} from '../claim/ClaimStage';
import {PacketKind, type Kind} from '../packetKinds';
import {PacketBackground} from '../skin/PacketPage';
import {IssueBar} from './IssueBar';
import {angPaoSetting} from './issueCalls';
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
  Currency: string;
  errorTips: string;
  claim: ClaimView;
};

const UNREAD: AngPaoSetting = {};

const select = ({user}: RootState) => ({hasPin: user.IsSettingServicePassWord});

/** Issues a packet that is shared by link or code; its second tab claims one. */
export class RedSendScreen extends BaseScreen<'redSend', ReturnType<typeof select>, State> {
  static select = select;
  private readonly guard = new PressGuard(this.props.dispatch);
  private readonly payment = new Payment(this, LINK_PACKET, () => this.setState(({round}) => ({round: round + 1})));
  private readonly code = new CodeStep(this, FLOW_TYPES.BIG_AMOUNT_RED_BAG);
  private readonly pin = new PinStep(this, {onPin: (pin) => this.handleAngPaoSend(pin)});
  private readonly claim = new Claim(this, {
    start: {},
    realNameFlow: FLOW_TYPES.REAL_NAME_AUTH_ANGPAO_RECEIVE_CODE,
    onChange: (claim) => this.setState({claim}),
  });

  state: State = {
    isClaiming: false,
    kind: PacketKind.lucky,
    round: 0,
    Currency: this.readState().user.Currency,
    errorTips: '',
    claim: this.claim.view,
  };

  componentDidMount() {
    this.props.dispatch(this.handleAngPaoSettingGet(this.state));
  }

  private get about() {
    const {kind: AngPaoType, Currency} = this.state;
    return {AngPaoType, Currency};
  }

  /** Goes on with the fresh settings, unless they ask for a verified name that the user lacks. */
  private handleAngPaoSettingGet(
    {kind, Currency}: Pick<State, 'kind' | 'Currency'>,
    next?: (setting: AngPaoSetting) => void,
  ): AppThunk {
    return (dispatch, getState) => {
      const take = (setting: AngPaoSetting) => {
        this.setState({Currency});
        if (!getState().app.IsRealNameAuth || !setting.IsRealNameAuth) return next?.(setting);
        const gate = (info: RealNameInfo) =>
          isVerified(info) ? next?.(setting) : remindOfRealName(this, info, FLOW_TYPES.REAL_NAME_AUTH_ANGPAO_SEND);
        dispatch(doRealNameRefresh(gate, {sendsLanguage: false}));
      };
      dispatch(angPaoSetting.ask({AngPaoType: kind, Currency}, take));
    };
  }

  /** Its settings come by themselves: asked for here, they would take the place of a currency that is being changed. */
  private changeKind = (kind: Kind) => this.setState(({round}) => ({kind, round: round + 1, errorTips: ''}));

  private changeCurrency = (Currency: string) =>
    this.props.dispatch(this.handleAngPaoSettingGet({kind: this.state.kind, Currency}));

  /** What is claimed on the second tab can be given on the first. */
  private showTab = (isClaiming: boolean) => {
    this.setState({isClaiming});
    if (!isClaiming) this.props.dispatch(angPaoSetting.doubt(this.about));
  };

  private showNotice = (errorTips: string) => {
    if (errorTips !== this.state.errorTips) this.setState({errorTips});
  };

  private preview = (BlessingWords: string) => this.navPush('redSkin', {BlessingWords});

  /** Without a known balance it only asks for that. */
  private submit = (order: IssueOrder) => {
    const next = isAbsent(angPaoSetting.in(this.readState(), this.about)?.CashBalance)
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
    if (!this.pin.isSet) return this.pin.offerToSet();
    const {ServiceCharge} = setting;
    this.payment.begin({...issueFields(order, setting), total: amount, fee, ServiceCharge}, () =>
      this.code.pass(isLargeAmount(setting, amount, fee), this.pin.ask),
    );
  }

  private handleAngPaoSend(ServicePassWord: string) {
    this.payment.send<MissedLimit>(({total: _, fee: __, ServiceCharge: ___, ...fields}) => {
      const body = JSON.stringify({...fields, ...this.code.take(), ServicePassWord});
      return () => ({body});
    }, this.follow);
  }

  private readonly follow = (failure: Failure<MissedLimit>) => {
    const refusals: Refusals<MissedLimit> = {
      [REFUSED.codeDue]: () => this.code.handleBigAmountVerifyCheck(this.pin.ask),
      [REFUSED.balanceTooLow]: {alert: 'page.AngPao_Send_Fail_Tip'},
      [REFUSED.inGame]: {warning: 'http.E286_03'},
      [REFUSED.noPin]: this.pin.offerToSet,
      E293: (limit) => {
        const text = missedLimitText(this.state.kind, limit);
        this.showNotice(text);
        if (!text) showFailure(failure);
      },
    };
    showRefusal(this, failure, refusals);
  };

  render() {
    const {theme, hasPin} = this.props;
    const {isClaiming, kind, round, Currency, errorTips, claim} = this.state;
    return (
      <View style={CommonStyles.container(theme)}>
        {isClaiming && <PacketBackground />}
        <IssueBar
          theme={theme}
          isClaiming={isClaiming}
          onTab={this.showTab}
          onHistory={() => this.navPush('redHistory')}
        />
        {!!errorTips && <NoticeBar theme={theme} type="error" detail={errorTips} />}
        <View style={isClaiming ? styles.hidden : styles.shown}>
          <UpToDate isAwaited reading={angPaoSetting} about={this.about}>
            {(setting = UNREAD) => (
              <IssueForm
                {...{theme, kind, round, Currency, setting}}
                onKind={this.changeKind}
                onCurrency={this.changeCurrency}
                onNotice={this.showNotice}
                onPreview={this.preview}
                onSend={this.submit}
              />
            )}
          </UpToDate>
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
          subContent={hasPin && <Text style={styles.cash}>({t('page.Common_Cash')})</Text>}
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
