import {NEW_PASSWORD_INPUT} from '@/components/form/passwordInput';
import type {SecretRules} from '@/components/form/SecretForm';
import {Validator} from '@/components/validation/validator';
import {APP_CONSTANTS} from '@/core/config/constants';

/** For a new login password and its repetition. */
export const NEW_PASSWORD_RULES = {
  fields: [
    {...NEW_PASSWORD_INPUT, title: 'page.Login_Password_New', placeholder: 'page.Common_Input_Password02'},
    {...NEW_PASSWORD_INPUT, title: 'page.Login_Password_Confirm', placeholder: 'page.Common_Input_Password03'},
  ],
  isComplete: (entry) => entry.length >= APP_CONSTANTS.PASSWORD_LENGTH_MIN,
  check: (password, confirmation) => Validator.checkPasswordConfirm(password, confirmation),
  isTipFirst: true,
} satisfies Partial<SecretRules>;
