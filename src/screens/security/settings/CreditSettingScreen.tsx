import {UserType} from '@/core/config/userTypes';
import {rememberedLogin} from '@/core/session/loginParams';
import type {LoginRecord} from '@/core/storage/appStorage';
import type {RootState} from '@/core/store/state';
import {openPhoneChange} from '@/domain/oneTimeCode/codeContact';
import {withAccount} from '@/domain/user/accountCalls';
import {BaseSettings} from './BaseSettings';
import {GROUP_GAP} from './settingStyles';

const select = ({user}: RootState) => ({isMember: user.UserType === UserType.CREDIT_MEMBER});

/** The settings of credit users. A player has neither contacts nor a PIN to look after. */
export class CreditSettingScreen extends BaseSettings<'C_Setting', ReturnType<typeof select>> {
  static select = select;

  protected openDevices() {
    this.navPush('deviceManage', {isCredit: true});
  }

  protected loginParams(record: LoginRecord) {
    return {...rememberedLogin(record), uid: record.Account, IsRemember: record.IsRemember};
  }

  private handlePin = () => (this.readState().user.Mobile ? this.changePin() : openPhoneChange(this));

  private openPassword = () => this.navPush('passwordChange');

  protected renderOwnRows() {
    if (!this.props.isMember) return this.row('page.Login_Password_Change', this.openPassword, {top: GROUP_GAP});
    return (
      <>
        {this.row('page.Common_Phone_Email', this.openContacts, {top: GROUP_GAP})}
        {this.row('page.Login_Password_Change', this.openPassword)}
        {this.row('page.Pin_Reset', () => withAccount(this, this.handlePin), {hasLine: false})}
      </>
    );
  }
}
