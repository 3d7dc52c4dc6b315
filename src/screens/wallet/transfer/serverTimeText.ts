import type {Absent} from '@/components/money/amount';

/** The server's "2025-03-14T20:15:09.123", to the second. */
export const serverTimeText = (date: string | Absent) => (date ?? '').replace('T', ' ').replace(/\..*/, '');
