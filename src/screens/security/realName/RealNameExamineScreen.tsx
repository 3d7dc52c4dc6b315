import {StyleSheet, View} from 'react-native';
import {ProofView} from '@/components/images/ProofCard';
import {Page} from '@/components/page/Page';
import {AppButton} from '@/core/look/AppButton';
import {THEME_PALETTES} from '@/core/look/palettes';
import {AccountWatcher} from '@/core/navigation/AccountWatcher';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {failureCode, type Failure} from '@/core/network/callApi';
import {showFailure, silently, type QUIETLY} from '@/core/network/showFailure';
import {ask} from '@/core/overlay/alerts';
import {Toast} from '@/core/overlay/Toast';
import {openServicePage} from '@/core/service/customerService';
import {ServiceContactButton} from '@/core/service/ServiceContactButton';
import type {RootState} from '@/core/store/state';
import {doAboutProtocolGet, protocolOf} from '@/domain/agreement/protocolText';
import {doRealNameRefresh} from '@/domain/realName/realNameCheck';
import {t} from '@/i18n';
import {doRealNameCancel} from './realNameCalls';
import {RealNameRecord, RecordRow} from './RealNameRecord';
import {REAL_NAME_RESULTS, RealNameStatus} from './realNameRules';
import {RealNameStyles} from './realNameStyles';

const EXCEPTION_REASON = protocolOf(7);
const PROOF_AT_ONCE = 1;
const IN_REVIEW: string[] = [REAL_NAME_RESULTS.NOT_FOUND, REAL_NAME_RESULTS.REFUSED];

const select = ({app}: RootState) => ({needsPhoto: app.IsRealNameAuthImg, TransactionApi: app.TransactionApi});

type State = {isLoading: boolean; failReason: string};

/** The user's real-name record. One that waits can be cancelled, one that has failed can be sent again. */
export class RealNameExamineScreen extends BaseScreen<'realNameExamine', ReturnType<typeof select>, State> {
  static select = select;

  state: State = {isLoading: this.props.params.UserIsRealNameStatus === RealNameStatus.EXCEPTION, failReason: ''};

  componentDidMount() {
    this.readReason();
  }

  componentDidUpdate({params}: RealNameExamineScreen['props']) {
    if (params.UserIsRealNameStatus !== this.props.params.UserIsRealNameStatus) this.readReason();
  }

  private readReason() {
    if (this.props.params.UserIsRealNameStatus !== RealNameStatus.EXCEPTION) return;
    this.props.dispatch(
      doAboutProtocolGet(EXCEPTION_REASON, {
        loadingText: true,
        success: (failReason) => this.setState({failReason}),
        failCatch: silently,
        done: () => this.setState({isLoading: false}),
      }),
    );
  }

  private readUnnoticed = (quietly: typeof QUIETLY) =>
    this.props.dispatch(doRealNameRefresh((info) => this.navUpdate(info), quietly));

  private leave = () => this.navBack();

  private handleCancel = () => {
    const success = () => Toast.showSuccess({title: t('page.Common_Cancel_Success'), callback: this.leave});
    const failCatch = (failure: Failure) =>
      IN_REVIEW.includes(failureCode(failure))
        ? Toast.showError({title: t('page.Real_Name_Cancel')})
        : showFailure(failure);
    ask(this, t('page.Real_Name_Alert_Cancel'), () => this.props.dispatch(doRealNameCancel(success, failCatch)));
  };

  private renderProof() {
    const {theme, needsPhoto, TransactionApi, params} = this.props;
    if (params.UID || !(needsPhoto || params.Voucher)) return null;
    return (
      <ProofView
        theme={theme}
        title={t('page.Common_Proof')}
        address={params.Voucher && `${TransactionApi}${params.Voucher}`}
        isShown={params.type === PROOF_AT_ONCE}
        style={[RealNameStyles.rn_card(theme), styles.proof]}
      />
    );
  }

  private renderAction() {
    const {theme} = this.props;
    const {UserIsRealNameStatus: status, Reason} = this.props.params;
    const {bgColor_01, txtThemeColor, txtRedColor} = THEME_PALETTES[theme];
    if (status === RealNameStatus.WAITING) {
      return (
        <AppButton
          theme={theme}
          title={t('page.Common_Cancel')}
          color={bgColor_01}
          titleStyle={{color: txtThemeColor}}
          onPress={this.handleCancel}
          style={RealNameStyles.rn_btn}
        />
      );
    }
    if (status !== RealNameStatus.FAILED) return null;
    return (
      <>
        {!!Reason && (
          <View style={RealNameStyles.rn_card(theme)}>
            <RecordRow theme={theme} label={t('page.Common_Fail_Reason')} value={Reason} color={txtRedColor} />
          </View>
        )}
        <AppButton
          theme={theme}
          title={t('page.Common_Upload_Again01')}
          onPress={() => this.navReplace('realNameMethod')}
          style={RealNameStyles.rn_btn}
        />
      </>
    );
  }

  render() {
    const {theme, params, dispatch} = this.props;
    const {isLoading, failReason} = this.state;
    const title = t('page.Real_Name_Verification');
    if (isLoading) return <Page theme={theme} title={title} />;
    return (
      <Page theme={theme} title={title} leftAction={this.leave}>
        <AccountWatcher onChange={this.readUnnoticed} />
        <RealNameRecord theme={theme} info={params}>
          {params.UserIsRealNameStatus === RealNameStatus.EXCEPTION && !!failReason && (
            <RecordRow
              theme={theme}
              label={t('page.Common_Reason')}
              value={failReason}
              color={THEME_PALETTES[theme].txtRedColor}
            />
          )}
        </RealNameRecord>
        {this.renderProof()}
        {this.renderAction()}
        <View style={styles.service}>
          <ServiceContactButton theme={theme} callback={() => dispatch(openServicePage())} />
        </View>
      </Page>
    );
  }
}

const styles = StyleSheet.create({
  proof: {paddingVertical: 10},
  service: {flexGrow: 1, alignItems: 'center', justifyContent: 'flex-end', paddingVertical: 30},
});
