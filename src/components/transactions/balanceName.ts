import {t} from '@/i18n';
import {sameCode, type Code} from './codeTable';

const CASH = 0;

/** Every `BalanceType` but that of cash means chips. */
export const balanceName = (type: Code) => t(sameCode(type, CASH) ? 'page.Common_Cash' : 'page.Common_Chips');
