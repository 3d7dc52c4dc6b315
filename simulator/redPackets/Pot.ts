import {randomInt} from 'node:crypto';
import {TransactionType} from '../../src/components/transactions/transactionTypes';
import {refuse, type Fields} from '../area';
import type {Account, World} from '../world';
import {inCents, type Transaction} from '../money/history';
import {historyOf} from '../money/past';
import {smallestUnit} from '../money/payment';

/** As both `AngPaoType` and `RedPackType` have it. */
export const PacketKind = {regular: 1, lucky: 2};

type PotTerms = {
  /** Absent when the platform itself gives. */
  issuer?: Account;
  Currency: string;
  total: number;
  count: number;
  kind: number;
  /** The `Reference` of its transactions. */
  reference?: number;
};

type Share = {account: Account; amount: number; at: number; transaction?: Transaction};

/** The money of a red packet. What is claimed and what goes back always add up to what was put in. */
export class Pot {
  readonly shares: Share[] = [];
  issuedAt = Date.now();
  payment?: Transaction;
  refunded = 0;
  ending?: 'expired' | 'withdrawn';

  constructor(
    private readonly world: World,
    readonly terms: PotTerms,
  ) {}

  get claimed() {
    return inCents(this.shares.reduce((sum, {amount}) => sum + amount, 0));
  }

  get sharesLeft() {
    return this.terms.count - this.shares.length;
  }

  shareOf({Code}: Account) {
    return this.shares.find(({account}) => account.Code === Code);
  }

  /** Takes the total and the fee from the issuer. After `life` milliseconds the rest goes back. */
  fill(life: number, fee = 0): this {
    const {issuer, kind, total} = this.terms;
    const type = kind === PacketKind.lucky ? TransactionType.SendLuckyPacket : TransactionType.SendRedPacket;
    this.payment = issuer && this.book(issuer, type, -total, fee);
    setTimeout(() => this.close('expired'), life).unref();
    return this;
  }

  /** `data` goes with a refusal. */
  claim(account: Account, data?: Fields): Share {
    if (this.ending) refuse(this.ending === 'expired' ? 'E233' : 'E294', data);
    if (!this.sharesLeft) refuse('E234', data);
    const amount = this.nextAmount();
    const transaction = amount ? this.book(account, TransactionType.ReceiveRedPacket, amount) : undefined;
    const share = {account, amount, at: Date.now(), transaction};
    this.shares.push(share);
    return share;
  }

  /** Gives the rest back. A packet that is used up or closed stays as it is. */
  close(ending: 'expired' | 'withdrawn'): void {
    if (this.ending || !this.sharesLeft) return;
    const {issuer, total} = this.terms;
    this.ending = ending;
    this.refunded = inCents(total - this.claimed);
    if (issuer) this.book(issuer, TransactionType.BackRedPacket, this.refunded);
  }

  /** A lucky share is up to twice the even one, and leaves something for everybody after it. */
  private nextAmount() {
    const {Currency, total, kind} = this.terms;
    const unit = smallestUnit(Currency);
    const units = Math.round((total - this.claimed) / unit);
    const even = Math.floor(units / this.sharesLeft);
    const isDrawn = kind === PacketKind.lucky && this.sharesLeft > 1 && even > 0;
    return inCents((isDrawn ? randomInt(1, 2 * even) : even) * unit);
  }

  private book(account: Account, type: number, amount: number, fee = 0) {
    const {issuer, Currency, reference} = this.terms;
    const isClaim = type === TransactionType.ReceiveRedPacket;
    // Behind a claim's reference stands whether its packet has an issuer whose page may be seen.
    const Reference = reference && (isClaim ? `${reference}|${issuer ? 1 : 0}` : String(reference));
    const entry = {Currency, fee, party: isClaim ? issuer : undefined, fields: {Reference}};
    return historyOf(this.world, account).book(type, amount, entry);
  }
}
