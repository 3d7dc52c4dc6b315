import {APP_CONSTANTS} from '@/core/config/constants';
import {INPUT_PATTERNS} from '@/core/config/patterns';
import type {InputRules} from './inputFilter';

/** What may be typed as a new login password. */
export const NEW_PASSWORD_INPUT = {
  isSecure: true,
  isRealName: true,
  fixReg: INPUT_PATTERNS.space,
  maxLength: APP_CONSTANTS.PASSWORD_LENGTH_MAX,
} satisfies InputRules;
