import {APP_CONSTANTS} from '@/core/config/constants';
import {INPUT_PATTERNS} from '@/core/config/patterns';

const {PHONE_LENGTH_MIN, SMS_LENGTH} = APP_CONSTANTS;

type RegisterForm = {
  uid: string;
  password: string;
  passwordConfirm: string;
  isAgree: boolean;
  smsCode: string;
  phone: string;
  email: string;
};

/** Whether a form's main button is enabled. What is wrong in detail is told at the submit, by `Validator`. */
export const FormCheck = {
  /** `type` is the channel: 0 phone, any other e-mail. */
  checkVerifyPhoneOrEmail: (phone: string, email: string, code: string, type = 0): boolean =>
    code.length === SMS_LENGTH &&
    (type === 0 ? phone.length >= PHONE_LENGTH_MIN : INPUT_PATTERNS.emailCheck.test(email)),

  checkRegister: ({uid, password, passwordConfirm, isAgree, smsCode, phone, email}: RegisterForm): boolean =>
    isAgree && [uid, password, passwordConfirm, phone || email].every(Boolean) && smsCode.length === SMS_LENGTH,
};
