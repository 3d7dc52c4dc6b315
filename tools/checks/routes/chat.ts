import {ACCOUNTS} from '../../../simulator/world';
import type {ChatMessage} from '../../../src/core/chat/chatMessage';
import type {Samples, Stage} from './sample';

const {player, secondPlayer, member, agent, playerWithoutPin} = ACCOUNTS;
const {Code: chatCode, CurrentAccount: chatId, NickName: chatName, UID, AvatarId} = secondPlayer;
const id = player.Code + chatId;
const names = {Name: 'Ming', FullName: chatName, SignatureInfo: 'Hi'};
const friend = {UserId: chatCode, FriendUserId: chatCode, UID, AvatarId, ...names};

const MESSAGES: Omit<ChatMessage, 'id' | 'fromUser'>[] = [
  {msgType: 'text', text: 'Good evening'},
  {msgType: 'redenvelope', extras: '{"type":"red_envelope","id":"1"}'},
  {msgType: 'system', actionType: 'red_bag_update'},
];

const Group = {GroupId: 501, OpenFrieGroupId: 'room501', GroupName: 'Weekend Club', GroupAvatar: '1,2,3'};
const personOf = ({Code, NickName, AvatarId}: typeof player) => ({UserId: Code, FullName: NickName, AvatarId});
const memberArr = [{FriendUserCode: secondPlayer.Code, Name: secondPlayer.NickName, AvatarId: 2}];

/** The user owns a group with a manager, a muted member and one who may speak. */
const inGroup =
  <Params>(params: Params) =>
  ({store}: Stage) => {
    const GroupMembers = [
      {...personOf(player), Role: 1, Status: 0},
      {...personOf(secondPlayer), Role: 3, Status: 0},
      {...personOf(member), Role: 2, Status: 1},
      {...personOf(agent), Role: 2, Status: 0},
    ];
    const texts = {GroupNotice: [{NoticeContent: 'Saturday at nine'}], QrCode: 'https://example.com/Download/Index?1'};
    store.dispatch({type: 'APP_GET_MUC_INFO', payload: {Group, GroupMembers, Current: {Role: 1, Status: 0}, ...texts}});
    return params;
  };

const open = inGroup({});

export const CHAT_SAMPLES = {
  chatRoom({store}) {
    const userCode = player.Code;
    const fromUser = {userCode: chatCode, displayName: chatName};
    MESSAGES.forEach((fields, index) => {
      const message = {...fields, id: `sample-${index}`, fromUser};
      store.dispatch({type: 'CHAT_MESSAGE_RECEIVE', payload: {id, chatId, userCode, message, isMuc: 0, imgHost: ''}});
    });
    store.dispatch({type: 'CHAT_GO_ROOM', payload: {id, chatId, chatCode, chatName, userCode, isReferrer: 1}});
    return {};
  },
  mucSel: {memberArr},
  mucPre: {memberArr, UID: secondPlayer.UID, Currency: 'MYR', AccessCode: 'KESTOV'},
  mucApply: {...Group, GroupOpenFireId: 'room501', ChatGroupStatus: -1},
  mucConfirm: {isChat: false, InvitationList: [{...personOf(playerWithoutPin), AddGroupMethod: 2, InvitedBy: ''}]},
  mucDetail: open,
  mucChangeName: open,
  mucMark: open,
  mucPlacard: open,
  mucPlacardEdit: open,
  mucCode: open,
  mucMembers: open,
  mucDelete: open,
  mucManage: open,
  mucForbidden: open,
  mucMuteManage: open,
  mucMuteAdd: open,
  mucMuteSel: inGroup({isRemove: true}),
  mucTransfer: open,
  mucManager: open,
  mucManageSel: inGroup({isRemove: false}),
  friendAdd: {...friend, Status: 0},
  friendDetail: {...friend, Status: 2, IsFriendRealName: true},
  aliasChange: friend,
  contactsSearch: {type: 0, contactsArr: []},
  offlineSearch: {type: 0},
} satisfies Samples;
