import {createRef} from 'react';
import {View} from 'react-native';
import {ChoiceRow} from '@/components/form/ChoiceRow';
import {NoticeBar} from '@/components/notice/NoticeBar';
import {ActionSheet, type ActionSheetHandle} from '@/components/sheets/ActionSheet';
import {API_PATHS} from '@/core/network/apiPaths';
import {callApi} from '@/core/network/callApi';
import {doAboutProtocolGet, protocolOf} from '@/domain/agreement/protocolText';
import type {CodeProof} from '@/domain/oneTimeCode/verifyCodeParams';
import {t} from '@/i18n';
import {TransferOutStyles as styles} from './transferOutStyles';
import {UsdtAddressField} from './UsdtAddressField';
import {WAYS_OUT, WithdrawalScreen, withdrawalState, type WithdrawalState} from './WithdrawalScreen';

const USDT_NOTICE = 9;

/** A network that USDT can be sent over. `Values` is what the server knows it by. */
type UsdtProtocol = {Name: string; Values: string | number};

type State = WithdrawalState & {Protocol?: UsdtProtocol; Protocols: UsdtProtocol[]; hasAddress: boolean; tip: string};

/** A withdrawal to a USDT address. */
export class TransferOutUSDTScreen extends WithdrawalScreen<'transferOutUSDT', object, State> {
  state: State = {...withdrawalState(this.props.params), Protocols: [], hasAddress: false, tip: ''};

  private readonly sheet = createRef<ActionSheetHandle>();
  private Address = '';

  componentDidMount() {
    super.componentDidMount();
    this.props.dispatch(doAboutProtocolGet(protocolOf(USDT_NOTICE), {success: (tip) => this.setState({tip})}));
  }

  protected way() {
    return WAYS_OUT.usdt;
  }

  protected hasPayee() {
    return this.state.hasAddress && Boolean(this.state.Protocol);
  }

  protected payeeFields({CheckMode, CheckCode, SendId}: CodeProof) {
    const Protocol = this.state.Protocol?.Values ?? null;
    return {CheckMode, CheckCode, Currency: this.props.params.Currency, Protocol, Address: this.Address, SendId};
  }

  private readonly handleProtocalGet = () =>
    this.props.dispatch(
      callApi<UsdtProtocol[] | null | undefined>({
        api: API_PATHS.API_WITHDRAW_USDT_PROTOCAL,
        success: (Protocols) => {
          if (Protocols?.length && this.isOnTop()) this.setState({Protocols}, () => this.sheet.current?.show());
        },
      }),
    );

  private readonly handleAddress = (address: string) => {
    this.Address = address;
    if (this.state.hasAddress !== Boolean(address)) this.setState({hasAddress: Boolean(address)});
  };

  protected renderNotice() {
    const {tip} = this.state;
    return !!tip && <NoticeBar theme={this.props.theme} type="warn" space={10} detail={tip} />;
  }

  protected renderPayee() {
    const {theme} = this.props;
    const {Protocol, Protocols} = this.state;
    return (
      <>
        <ChoiceRow
          theme={theme}
          title={t('page.WalletOut_NetProtocal')}
          value={Protocol?.Name}
          placeholder={t('page.WalletOut_NetProtocal_Tip')}
          hasLine={false}
          style={styles.field}
          textStyle={styles.choiceText}
          onPress={this.handleProtocalGet}
        />
        <View style={styles.separator(theme)} />
        <UsdtAddressField theme={theme} onChange={this.handleAddress} />
        <ActionSheet
          ref={this.sheet}
          theme={theme}
          title={t('page.Common_Choose')}
          isCenter
          actions={Protocols.map(({Name}) => Name)}
          callback={(_, index) => this.setState({Protocol: Protocols[index] ?? Protocol})}
        />
      </>
    );
  }
}
