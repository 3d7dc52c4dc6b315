/** The codes that the app tells apart. Any other only selects its text, "http." followed by the code. */
export const RESULT_CODES = {
  RESPONSE_SUCCESS: 'S100',
  RESPONSE_LOGIN_EXPIRE: 'E103',
  RESPONSE_MAINTAIN: 'E188',
  /** The account has signed in on another device. */
  RESPONSE_SINGLE: 'E145',
  /** `Data` is the amount because of which the game could not be entered. */
  GAME_LOGIN_FAIL: 'E184',
  RESPONSE_TIMEOUT: 'TIME_OUT',
  RESPONSE_CONNECT_ERROR: 'CONNECT_ERROR',
  RESET_PASSWORD: 'S106',
  /** Wrong user or password. */
  LOGIN_PASSWORD_TIME: 'E105',
  LOGIN_FREQUENT: 'E205',
  BANK_IN_MIN_ERROR: 'E190',
  BANK_IN_MAX_ERROR: 'E219',
  BANK_IN_NO_BANK: 'E106',
  PIN_ERROR: 'E175',
  /** `Data` is the number of tries left. */
  SMS_CODE_WRONG: 'E178',
  EMAIL_CODE_WRONG: 'E202',
  CODE_EXPIRE: 'E208',
  RESPONSE_FORCE_UPDATE: 'S111',
  /** The phone number can be bound only after a sign-in on the agents' site. */
  AGENT_SITE_FIRST: 'E256',
  ORDER_TOKEN_EXPIRE: 'R100',
} as const;

/** What a caller is told when no result code came. */
export type TransportFailure = 'HttpTimeOut' | 'HttpConnectError' | 'HttpTooLate';
