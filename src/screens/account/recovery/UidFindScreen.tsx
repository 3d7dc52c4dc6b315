import {NoticeBar} from '@/components/notice/NoticeBar';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {Toast} from '@/core/overlay/Toast';
import {CodeForm} from '@/domain/oneTimeCode/CodeForm';
import {CODE_RULES} from '@/domain/oneTimeCode/codeRules';
import {createCodeMachine} from '@/domain/oneTimeCode/createCodeMachine';
import {t} from '@/i18n';
import {AccountPage} from '../AccountPage';
import {accountSearch} from './recoveryCalls';
import {RecoveryType, type FoundAccount} from './recoveryParams';

/** Finds the user's accounts by a code to their phone or e-mail address. */
export class UidFindScreen extends BaseScreen<'uidFind'> {
  private readonly isForPassword = this.props.params.type === RecoveryType.PASSWORD;
  private readonly code = createCodeMachine(this, CODE_RULES[this.isForPassword ? 'forgetPassword' : 'forgetUid']);

  private handleUIDFind = () => {
    const search = accountSearch(this.code, this.isForPassword);
    this.code.check<FoundAccount[] | null>({...search, success: (found) => this.goOn(found ?? [], search.body)});
  };

  private goOn(uidArr: FoundAccount[], smsInfo: object) {
    if (!this.isOnTop()) return;
    const [userInfo] = uidArr;
    if (!userInfo) return Toast.showError({title: t('http.E107')});
    if (this.isForPassword && uidArr.length === 1) {
      this.navPush('passwordSet', {userInfo, smsInfo, callback: () => this.code.reset({withNewTag: true})});
    } else {
      this.navPush('uidChoose', {uidArr, type: this.props.params.type, smsInfo, callback: () => this.code.reset()});
    }
  }

  render() {
    const {code, isForPassword} = this;
    const {theme} = this.props;
    const {error} = code.state;
    return (
      <AccountPage theme={theme} title={t(isForPassword ? 'page.Login_Password_Reset' : 'page.Login_UID_Forget')}>
        {error && <NoticeBar theme={theme} type="error" detail={t(error)} />}
        <NoticeBar
          theme={theme}
          detail={t(isForPassword ? 'page.Login_Password_Reset_Tip' : 'page.Login_ID_verify02')}
        />
        <CodeForm theme={theme} code={code} submitTitle={t('page.Common_Next')} onSubmit={this.handleUIDFind} />
      </AccountPage>
    );
  }
}
