import {APP_CONSTANTS} from '@/core/config/constants';
import {API_PATHS} from '@/core/network/apiPaths';
import type {ChannelIndex, CodeRules} from '@/domain/oneTimeCode/codeRules';

/** The older code screens have one channel each, ask the main server, and wait as long after an e-mail as after an SMS. */
export const plainCodeRules = (only: ChannelIndex, SendType: number, {isBound = true} = {}): CodeRules => ({
  paths: [API_PATHS.API_SEND_SMS, API_PATHS.API_SEND_SMS_EMAIL],
  fields: () => [{SendType}, {SendType}],
  only,
  isBound,
  isUntagged: true,
  resendSeconds: APP_CONSTANTS.SMS_TIMEOUT / 1000,
});
