import {ACCOUNTS} from '../../../simulator/world';
import type {Samples} from './sample';

const {player, member} = ACCOUNTS;

const issued = {
  Id: Number(player.Code),
  Code: `GIFT${player.Code}`,
  Url: `https://example.com/angpao/GIFT${player.Code}`,
  AngPaoType: 2,
  BalanceType: 0,
  Currency: 'MYR',
  TotalAmount: 36,
  Number: 8,
  BlessingWords: 'Best wishes',
  NickName: player.NickName,
  AvatarId: player.AvatarId,
  Status: 1,
};

const inChat = {
  RedPackType: 2,
  SendUserId: player.Code,
  SendFullName: player.NickName,
  SendAvatarId: player.AvatarId,
  Currency: 'MYR',
  TotalAmount: 10,
  Number: 2,
  ReceiveNumber: 1,
  ReceiveAmount: 4,
  RefundAmount: 6,
  IsExpire: true,
  ReceiveList: [{UserId: member.Code, FullName: member.NickName, AvatarId: member.AvatarId, ReceiveAmount: 4}],
};

const form = {chat: {id: `${member.Code}${player.Code}`, chatId: player.Code, chatCode: player.Code}};

export const RED_PACKETS_SAMPLES = {
  sendRedPacket: form,
  sendRedPacketGroup: form,
  redPacketDetail: inChat,
  redPacketGroupDetail: inChat,
  redSendStatus: issued,
  redShareQRCode: issued,
  redHistoryDetail: {...issued, IsReceiver: false, IsSendUser: true, IsReturn: true},
  redSkin: {BlessingWords: 'Best wishes'},
  redReceive: {type: 1, code: issued.Code, angPaoInfo: {...issued, Cover: 2}},
} satisfies Samples;
