import {CODE_RULES, type CodeRules} from '@/domain/oneTimeCode/codeRules';
import type {VerifyCodeParams} from '@/domain/oneTimeCode/verifyCodeParams';
import type {TextKey} from '@/i18n';

type VerifyFlow = {title?: TextKey; tip: TextKey; rules: CodeRules; confirm: TextKey};

const ANY_STEP: VerifyFlow = {
  tip: 'page.Login_ID_verify01',
  rules: CODE_RULES.accountStep,
  confirm: 'page.Common_Confirm',
};
const LARGE_AMOUNT: VerifyFlow = {...ANY_STEP, rules: CODE_RULES.largeAmount, confirm: 'page.Common_Next'};
const BANK_ADD: VerifyFlow = {
  ...ANY_STEP,
  title: 'page.Bank_Add',
  tip: 'page.Bank_Add_Tip01',
  rules: CODE_RULES.bankAdd,
};

const FLOWS: Record<NonNullable<VerifyCodeParams['type']>, VerifyFlow> = {
  BIG_AMOUNT_RED_BAG: {...LARGE_AMOUNT, title: 'page.RedBag_Send', tip: 'page.AngPao_Send_Verify'},
  BIG_AMOUNT_TRANSFER: {...LARGE_AMOUNT, title: 'page.Transfer', tip: 'page.Transfer_Big_Tip'},
  BIG_AMOUNT_OUT: {...LARGE_AMOUNT, title: 'page.Wallet_Out', tip: 'page.Wallet_Out_Big_Tip'},
  BIG_AMOUNT_OUT_USDT: {...LARGE_AMOUNT, title: 'page.Wallet_Out_USDT'},
  PIN_RESET: {...ANY_STEP, title: 'page.Pin_Reset', tip: 'page.Pin_Reset_Verify_Tip', rules: CODE_RULES.pinReset},
  PIN_FORGET: {...ANY_STEP, title: 'page.Pin_Forget', rules: CODE_RULES.pinForget},
  BANK_ADD_LIST: BANK_ADD,
  BANK_ADD_WALLET: BANK_ADD,
  BANK_DELETE_LIST: {...ANY_STEP, title: 'page.Bank_Del', tip: 'page.Bank_Delete_Tip'},
  PASSWORD_CHANGE_SETTING: {...ANY_STEP, title: 'page.Login_Password_Change'},
};

/** What the code page says, and where it asks for its codes. */
export const verifyFlowOf = (type: VerifyCodeParams['type']) => (type && FLOWS[type]) ?? ANY_STEP;
