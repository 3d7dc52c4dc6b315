import {ACCOUNTS} from '../world';

export const RequestStatus = {open: 0, refused: 1, agreed: 2, ended: 3, waiting: 5};

const {player, secondPlayer, thaiPlayer, playerWithoutPin, member} = ACCOUNTS;

/** The requests that every world starts with. System messages tell of them, and lead to the lists that hold them. */
export const PAST_REQUESTS = [
  {from: playerWithoutPin, to: player, Status: RequestStatus.open},
  {from: playerWithoutPin, to: member, Status: RequestStatus.open},
  {from: player, to: secondPlayer, Status: RequestStatus.agreed},
  {from: member, to: secondPlayer, Status: RequestStatus.agreed},
  {from: member, to: thaiPlayer, Status: RequestStatus.refused},
];
