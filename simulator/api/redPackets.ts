/*
 * Answers two questions about a red packet by its code: an open one that names the referrer, and
 * one for signed-in users that gives the packet itself. Both look in a map kept for the world, and
 * refuse an unknown code with E106.
 */
import {open, refuse, signedIn, type Area} from '../area';
import {ACCOUNTS, areaState} from '../world';
import {referrerRecord} from './register';

/** The packet that every new world has. A link to the app that ends in "?apcode=LUCKY888" carries it. */
export const WAITING_PACKET_CODE = 'LUCKY888';

const {AvatarId, AvatarImg, NickName, Currency} = ACCOUNTS.member;

const waitingPacket = () => ({
  Status: 1,
  IsExpire: false,
  SendUserType: 2,
  Cover: 1,
  AvatarId,
  AvatarImg,
  NickName,
  Currency,
  BlessingWords: 'Best wishes',
});

/** By code. */
const packetsOf = areaState(() => new Map([[WAITING_PACKET_CODE, waitingPacket()]]));

export const redPacketsArea: Area = {
  api: {
    AngPaoApi: {
      '/Record/QueryAngPaoInfo': open<{Code: string}>(({world, body}) => {
        if (!packetsOf(world).has(body.Code)) refuse('E106');
        return {UserData: referrerRecord(ACCOUNTS.member), AngPaoCode: body.Code};
      }),
      '/Receive/QueryAngPao': signedIn<{Code: string}>(({world, account, body}) => {
        const packet = packetsOf(world).get(body.Code) ?? refuse('E106');
        // The packet has the member's currency, so a caller with another one gets E296 although
        // the code exists.
        if (packet.Currency !== account.Currency) refuse('E296');
        return {...packet, IsSendUser: account.Code === ACCOUNTS.member.Code};
      }),
    },
  },
};
