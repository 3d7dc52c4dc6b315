import {DateUtil} from '@/core/basics/dateUtil';

/** The picker writes "25-03", the server "2025-03". */
export const MONTH_FORMS = {short: 'yy-MM', long: 'yyyy-MM'} as const;

export const thisMonth = (form: string) => DateUtil.dateFormat(new Date(), form);

export const longMonth = (month: string) => (month.length === MONTH_FORMS.short.length ? `20${month}` : month);
