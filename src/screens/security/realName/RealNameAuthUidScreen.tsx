import {Draft} from '@/components/form/Draft';
import {formatUID} from '@/components/money/masks';
import {NoticeBar} from '@/components/notice/NoticeBar';
import {Page} from '@/components/page/Page';
import {APP_CONSTANTS} from '@/core/config/constants';
import {INPUT_PATTERNS} from '@/core/config/patterns';
import {CommonStyles} from '@/core/look/commonStyles';
import {Text} from '@/core/look/Text';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {API_PATHS} from '@/core/network/apiPaths';
import {failureCode, type Failure} from '@/core/network/callApi';
import {checkOutcome} from '@/core/network/checkOutcome';
import {presentFields} from '@/core/store/presentFields';
import {doAboutProtocolGet, protocolOf} from '@/domain/agreement/protocolText';
import {ChannelSwitch} from '@/domain/oneTimeCode/ChannelSwitch';
import {CodeHelpLine} from '@/domain/oneTimeCode/CodeHelpLine';
import {CodePuzzle} from '@/domain/oneTimeCode/CodePuzzle';
import {CodeRow} from '@/domain/oneTimeCode/CodeRow';
import {CODE_RULES} from '@/domain/oneTimeCode/codeRules';
import {createCodeMachine} from '@/domain/oneTimeCode/createCodeMachine';
import {recordIs, withStatus} from '@/domain/realName/realNameCheck';
import type {RealNameInfo} from '@/domain/realName/realNameParams';
import {t} from '@/i18n';
import {ConfirmButton, TypedField} from './formRows';
import {setRealNameStatus, type Receipt} from './realNameCalls';
import {
  isAccepted,
  isAccountNumber,
  NAME_INPUT,
  NUMBER_INPUT,
  REAL_NAME_RESULTS,
  RealNameStatus,
} from './realNameRules';
import {RealNameStyles} from './realNameStyles';

const TIPS = protocolOf(4);

type Entries = {uid: string; realName: string; bankNo: string};

const EMPTY: Entries = {uid: '', realName: '', bankNo: ''};

/** Verification by another account of the same person that is verified already. The platform decides at once. */
export class RealNameAuthUidScreen extends BaseScreen<'realNameAuthUID', object, {tips: string}> {
  state = {tips: ''};
  private readonly typed = new Draft(EMPTY);
  private readonly code = createCodeMachine(this, CODE_RULES.realName, {typedUid: this.typed});

  componentDidMount() {
    this.props.dispatch(doAboutProtocolGet(TIPS, {success: (tips) => this.setState({tips})}));
  }

  private field(name: keyof Entries) {
    return {theme: this.props.theme, of: this.typed, name};
  }

  private canSubmit = ({uid, realName, bankNo}: Entries) =>
    !!uid && !!realName.trim() && isAccountNumber(bankNo) && this.code.canSubmit;

  private handleRealNameSave = () => {
    const {typedCode: Code, checkMode: CheckMode, state} = this.code;
    const {UserId, SendId} = state;
    if (!UserId) return this.startOver();
    const {uid: UID, realName, bankNo: BankAccountNo} = this.typed.value;
    const RealName = realName.trim();
    const success = (receipt: Receipt | null) => {
      const {EXCEPTION, VERIFIED, WAITING} = RealNameStatus;
      const UserIsRealNameStatus = receipt?.Status === EXCEPTION ? EXCEPTION : VERIFIED;
      const typed = {RealName, UID: formatUID(UID.toUpperCase()), UserIsRealNameStatus};
      this.navReplace('realNameExamine', {
        ...typed,
        ...presentFields(receipt),
        BankAccountNo,
        ...this.props.params,
        isUID: true,
      });
      this.props.dispatch(setRealNameStatus(WAITING));
    };
    const body = {UID, UserId, RealName, BankAccountNo, SendId, CheckMode, Code};
    const found = (info: RealNameInfo | null) => success(info && withStatus(info));
    const failCatch = this.props.dispatch(checkOutcome(recordIs(isAccepted), found, this.showRefusal));
    this.code.check({api: API_PATHS.API_REAL_NAME_UID, body, success, failCatch});
  };

  private showRefusal = (failure: Failure) => {
    if (failureCode(failure) !== REAL_NAME_RESULTS.REFUSED) this.code.showCheckFailure(failure);
    else if (this.isOnTop()) this.startOver();
  };

  private startOver() {
    this.code.reset();
    this.typed.set(EMPTY);
    this.navPush('realNameStatus', {type: this.props.params.type, isUID: true});
  }

  render() {
    const {code} = this;
    const {theme} = this.props;
    const {tips} = this.state;
    const {error} = code.state;
    return (
      <Page
        theme={theme}
        title={t('page.Real_Name_Global')}
        header={!!error && <NoticeBar theme={theme} type="error" detail={t(error)} />}
        bodyStyle={RealNameStyles.rn_body}
      >
        <TypedField
          {...this.field('uid')}
          title="UID"
          placeholder={t('page.Common_Inout_UID')}
          reg={INPUT_PATTERNS.uid}
          maxLength={APP_CONSTANTS.UID_LENGTH_MAX}
        />
        <TypedField
          {...this.field('realName')}
          {...NAME_INPUT}
          title={t('page.Real_Name')}
          placeholder={t('page.Common_Input_RealName')}
        />
        <TypedField
          {...this.field('bankNo')}
          {...NUMBER_INPUT}
          title={t('page.Common_Resident')}
          placeholder={t('page.Common_Input_Resident')}
          hasLine={false}
        />
        <ChannelSwitch
          theme={theme}
          code={code}
          titles={['page.Common_Phone', 'page.Common_Email']}
          style={CommonStyles.marginTop_10}
        />
        <CodeRow theme={theme} code={code} />
        <ConfirmButton theme={theme} of={this.typed} isReady={this.canSubmit} onPress={this.handleRealNameSave} />
        <CodeHelpLine theme={theme} />
        {!!tips && <Text style={RealNameStyles.rn_tip(theme)}>{tips}</Text>}
        <CodePuzzle theme={theme} code={code} />
      </Page>
    );
  }
}
