import {exact} from '@/components/money/amount';
import {sameCode, type Code} from '@/components/transactions/codeTable';

/** The `AngPaoType` of a shared packet and the `RedPackType` of one in a chat. */
export const PacketKind = {regular: 1, lucky: 2} as const;
export type Kind = (typeof PacketKind)[keyof typeof PacketKind];

/** As both forms offer them. */
export const KINDS_IN_ORDER = [PacketKind.lucky, PacketKind.regular] as const;

/** A lucky packet splits its total at random; a regular one gives everybody the same. */
export const isLucky = (kind: Code) => sameCode(kind, PacketKind.lucky);

/** What a form's packet costs: the typed amount is the total of a lucky one, and each share of a regular one. */
export const totalOf = ({kind, count, amount}: {kind: Kind; count: string; amount: string}) =>
  (isLucky(kind) ? exact(amount) : exact(amount).times(exact(count))).toFixed();

export const CASH = 0;
export const isCash = (balanceType: Code) => sameCode(balanceType, CASH);
