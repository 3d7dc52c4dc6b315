import {DateUtil} from '@/core/basics/dateUtil';
import {platformToday} from '@/core/network/platformClock';

/** The picker writes "25-03", the server "2025-03". */
export const MONTH_FORMS = {short: 'yy-MM', long: 'yyyy-MM'} as const;

export const thisMonth = (form: string) => DateUtil.dateFormat(platformToday(), form);

export const longMonth = (month: string) => (month.length === MONTH_FORMS.short.length ? `20${month}` : month);
