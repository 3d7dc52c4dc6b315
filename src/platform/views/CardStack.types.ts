import type {PropsWithChildren} from 'react';

/** One screen of the stack. Those below the top stay mounted. */
export type CardProps = PropsWithChildren<{id: string; isTop: boolean; slidesUp: boolean}>;

export const CARD_GROUND = '#F2F2F2';
