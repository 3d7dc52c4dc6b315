// The packets that are claimed by a code: what the platform keeps of them, and those that every world starts with.
import {TransactionType} from '../../src/components/transactions/transactionTypes';
import {ACCOUNTS, areaState, isReadyMade, type Account, type World} from '../world';
import {historyOf} from '../money/past';
import {PacketKind, Pot} from './Pot';

/** The cash member's packet. A link to the app that ends in "?apcode=LUCKY888" carries it. */
export const WAITING_PACKET_CODE = 'LUCKY888';

/** The platform's own packets, which wear its cover and ask for a verified name. */
export const PLATFORM_PACKET_CODES = {open: 'GOLDEN88', blank: 'NOLUCK88', usedUp: 'ALLGONE8', expired: 'TOOLATE8'};

export type AngPao = {
  Id: number;
  Code: string;
  pot: Pot;
  BlessingWords: string;
  ReceiveObject: number;
  /** Receivers see who else has claimed. */
  IsAllowedDetail: boolean;
};

const FOR_ALL = {BlessingWords: 'Best wishes', ReceiveObject: 0, IsAllowedDetail: true};

/** The packet that a ready-made account has paid for in its past. It never expires. */
function pastPacket(world: World, issuer: Account): AngPao[] {
  const Id = Number(issuer.Code);
  const payment = historyOf(world, issuer).transactions.find(
    ({TransactionType: type, Reference}) => type === TransactionType.SendRedPacket && Reference === issuer.Code,
  );
  if (!payment) return [];
  const {Currency, AddedBalanceText, TransactionDate} = payment;
  const total = -Number(AddedBalanceText);
  const pot = new Pot(world, {issuer, Currency, total, count: 8, kind: PacketKind.regular, reference: Id});
  pot.issuedAt = Date.parse(`${TransactionDate.replace(' ', 'T')}+08:00`);
  return [{...FOR_ALL, Id, pot, Code: issuer.Code === ACCOUNTS.member.Code ? WAITING_PACKET_CODE : `GIFT${Id}`}];
}

function platformPackets(world: World): AngPao[] {
  const {open, blank, usedUp, expired} = PLATFORM_PACKET_CODES;
  const packet = (Id: number, Code: string, total: number, count: number) => {
    const pot = new Pot(world, {Currency: 'MYR', total, count, kind: PacketKind.lucky, reference: Id});
    if (Code === expired) pot.close('expired');
    return {...FOR_ALL, Id, Code, pot};
  };
  return [packet(1, open, 888, 100), packet(2, blank, 0, 100), packet(3, usedUp, 0, 0), packet(4, expired, 88, 8)];
}

/** The newest first. */
export const angPaosOf = areaState((world) => [
  ...world.accounts.filter(isReadyMade).flatMap((account) => pastPacket(world, account)),
  ...platformPackets(world),
]);
