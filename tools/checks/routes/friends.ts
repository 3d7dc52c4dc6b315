import {ACCOUNTS} from '../../../simulator/world';
import type {Samples} from './sample';

const {Code, UID, NickName, AvatarId} = ACCOUNTS.secondPlayer;

const player = {UserId: Code, FriendUserId: Code, UID, Name: 'Ming', FullName: NickName, AvatarId, SignatureInfo: 'Hi'};

export const FRIENDS_SAMPLES = {
  friendAdd: {...player, Status: 0},
  friendDetail: {...player, Status: 2, IsFriendRealName: true},
  aliasChange: player,
  contactsSearch: {type: 0, contactsArr: []},
  offlineSearch: {type: 0},
} satisfies Samples;
