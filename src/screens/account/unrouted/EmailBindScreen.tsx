import {View} from 'react-native';
import {FLOW_TYPES} from '@/components/codes/flowTypes';
import {Validator} from '@/components/validation/validator';
import {CommonStyles} from '@/core/look/commonStyles';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import type {ParamsOf} from '@/core/navigation/params';
import {API_PATHS} from '@/core/network/apiPaths';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import {Channel} from '@/domain/oneTimeCode/codeRules';
import {createCodeMachine} from '@/domain/oneTimeCode/createCodeMachine';
import {plainCodeRules} from './plainCodeRules';

type FromPage = ParamsOf<'status'>['fromPage'];

declare module '@/core/navigation/params' {
  interface RouteParams {
    /** `FirstCode` and `CheckMode` prove the identity before a change; `UserId` is that of a registering user. */
    bindEmail: {fromPage: FromPage; FirstCode?: string; CheckMode?: number; UserId?: string};
  }
}

/** @unused The steps of binding an e-mail address, without controls. */
export class EmailBindScreen extends BaseScreen<'bindEmail'> {
  private readonly code = createCodeMachine(this, plainCodeRules(Channel.EMAIL, 1, {isBound: false}));

  readonly changeEmail = this.code.typeContact;
  readonly changeSMSEmailCode = this.code.typeCode;

  SendEmailCode() {
    return Validator.bindverificationEmail({Email: this.code.state.email}).then(this.code.send, this.showError);
  }

  BindEmail() {
    const {fromPage, FirstCode, CheckMode} = this.props.params;
    return fromPage === FLOW_TYPES.EMAIL_BIND_MY_INFORMATION
      ? this.submit(API_PATHS.API_BIND_EMAIL, {FirstCode, CheckMode, OperationType: 1}, fromPage)
      : this.submit(API_PATHS.API_BIND_EMAIL, {}, 'bindEmail');
  }

  BindRegisterEmail() {
    const {fromPage, UserId} = this.props.params;
    return this.submit(API_PATHS.API_REGISTER_BINDING_EMAIL, {UserId}, fromPage);
  }

  private submit(api: string, fields: object, fromPage: FromPage) {
    const Email = this.code.state.email;
    const Code = this.code.typedCode;
    const success = () => this.navPush('status', {fromPage});
    const send = () => this.code.check({api, body: {Email, SmsCode: Code, ...fields}, success});
    return Validator.verificationEmailOrCode({Email, Code}).then(send, this.showError);
  }

  private showError = (errorInfo: string) =>
    void this.props.dispatch({type: ACTION_TYPES.APP_SHOW_ERROR, payload: {showError: true, errorInfo}});

  render() {
    return <View style={CommonStyles.container(this.props.theme)} />;
  }
}
