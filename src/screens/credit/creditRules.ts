import {CREDIT_CHANGES} from '@/domain/credit/creditParams';
import {t} from '@/i18n';
import type {CreditPlayer} from './creditCalls';

/** They could pass for the platform's own staff. */
const RESERVED_WORDS = /HV[PXMC]|HALVEX/i;

export const isReservedAlias = (alias: string) => RESERVED_WORDS.test(alias);

/** A player with neither alias nor name goes by his UID: money must not move to somebody unnamed. */
export const shownName = ({Comment, FullName, UID}: Pick<CreditPlayer, 'Comment' | 'FullName' | 'UID'>) =>
  Comment || FullName || UID || '';

export const changeTitle = (type: number) => t(type === CREDIT_CHANGES.topUp ? 'page.C_Score' : 'page.C_Wash');
