import {ACCOUNTS} from '../../../simulator/world';
import type {Samples, Stage} from './sample';

const {player, secondPlayer, member, agent, playerWithoutPin} = ACCOUNTS;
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

export const GROUPS_SAMPLES = {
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
} satisfies Samples;
