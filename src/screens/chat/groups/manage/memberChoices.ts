import {ChatSections} from '@/components/lists/chatSections';
import {GROUP_ROLES} from '@/core/chat/chatRow';
import type {Section} from '@/core/database/sectionLetter';
import type {ChatGroupLimits} from '@/core/store/serverConfig';
import {MUTE_STATUS, type GroupMember, type NewMember} from '@/domain/groups/groupRecords';
import {fillText, t, type TextKey} from '@/i18n';
import {remove, setMuted, setRole, type GroupChange} from '../groupChanges';
import {limitTip, namedMember, type Question} from '../members';
import type {Choice} from '../select/SelectableContactList';
import type {Mark} from '../select/SelectableRow';

export type GroupView = {members: GroupMember[]; ownRole?: number; limits: ChatGroupLimits | null};

/** A page on which members are chosen for one change. */
export type MemberChoice = {
  title: TextKey;
  sections: Section<Choice>[];
  hasLetters?: boolean;
  maxNumber: number;
  limitText: string;
  question: Question;
  change: (chosen: NewMember[]) => GroupChange;
  /** Shown before the page closes. */
  successText?: TextKey;
  staysOpen?: boolean;
};

const {owner, manager, member} = GROUP_ROLES;
const {muted, maySpeak} = MUTE_STATUS;
const DISMISSALS_MAX = 1000;

const MUTE: Question = ['page.Muc_Mute_Sel_Tip', 'page.Muc_Mute_Sel_Tip1', 'MUC_NICKNAME', 'MUC_NUM'];
const UNMUTE: Question = ['page.Muc_Mute_All_Sel_Tip', 'page.Muc_Mute_All_Sel_Tip1', 'MUC_NICKNAME', 'MUC_NUM'];

const withRole = (members: GroupMember[], role: number) => members.filter(({Role}) => Role === role);

/** None for nobody. */
function section(header: string, members: GroupMember[], mark: Mark = 'free'): Section<Choice>[] {
  return members.length ? [{header, items: members.map((each) => ({person: namedMember(each), mark}))}] : [];
}

/** A manager removes plain members only. */
export function removal({members, ownRole, limits}: GroupView): MemberChoice {
  const limit = limits?.GroupPeopleRemovedMaxLimit ?? 0;
  return {
    title: 'page.Muc_Delete_Title',
    sections: [
      ...section(t('page.Muc_Manager'), ownRole === owner ? withRole(members, manager) : []),
      ...section(t('page.Muc_Members'), withRole(members, member)),
    ],
    maxNumber: limit,
    limitText: limitTip(limit),
    question: ['page.Muc_Delete_Limit_Tip1', 'page.Muc_Delete_Limit_Tip', 'HV_NAME', 'HV_NUM'],
    change: remove,
    successText: 'page.Common_Delete_Success',
  };
}

/** Lists the plain members who do not have the new status yet. */
function muting({members, limits}: GroupView, title: TextKey, status: number, isMuteAll: boolean): MemberChoice {
  const limit = limits?.SingleMaximumPeopleForbiddenLimit ?? 0;
  const listed = withRole(members, member).filter(({Status}) => (Status === muted) !== (status === muted));
  return {
    title,
    sections: section(t('page.Muc_Members'), listed),
    maxNumber: limit,
    limitText: limitTip(limit),
    question: status === muted ? MUTE : UNMUTE,
    change: (chosen) => setMuted(chosen, status, isMuteAll),
  };
}

export const mutedList = (group: GroupView): MemberChoice => ({
  ...muting(group, 'page.Muc_Mute_Member_Delete', maySpeak, false),
  staysOpen: true,
});

export const mutedListAddition = (group: GroupView) => muting(group, 'page.Muc_Mute_Member_Choose', muted, false);

/** Those who may speak although everybody is muted. */
export function speakers(group: GroupView, isRemove: boolean): MemberChoice {
  if (!isRemove) return muting(group, 'page.Muc_Mute_Add_Member', maySpeak, true);
  const choice = muting(group, 'page.Muc_Mute_Remove_Member', muted, true);
  const sections = [
    ...section(t('page.Muc_Leader'), withRole(group.members, owner), 'none'),
    ...section(t('page.Muc_Manager01'), withRole(group.members, manager), 'none'),
    ...choice.sections,
  ];
  return {...choice, sections};
}

export function managers({members, limits}: GroupView, isRemove: boolean): MemberChoice {
  const limit = limits?.ChatGroupAdministratorsCount ?? 0;
  const byLetter = ChatSections.getSortData(withRole(members, isRemove ? manager : member), 'muc_member');
  const shared = {
    sections: byLetter.flatMap(({header, items}) => section(header, items)),
    hasLetters: true,
    limitText: fillText(t('page.Muc_Manager_Limit_Tip'), {MUC_LIMIT: limit}),
    change: (chosen: NewMember[]) => setRole(chosen, isRemove ? member : manager),
  };
  if (isRemove)
    return {
      ...shared,
      title: 'page.Muc_Manager_Del',
      maxNumber: DISMISSALS_MAX,
      question: ['page.Muc_Manage_Remove_Tip', 'page.Muc_Manage_Remove_Tip1', 'MUC_NICKNAME', 'MUC_NUM'],
      successText: 'page.Muc_Manage_Delete_Success',
    };
  return {
    ...shared,
    title: 'page.Muc_Manager_Choose',
    maxNumber: limit - withRole(members, manager).length,
    question: ['page.Muc_Manage_Sel_Tip', 'page.Muc_Manage_Sel_Tip1', 'MUC_NICKNAME', 'MUC_NUM'],
    successText: 'page.Muc_Manage_Add_Success',
  };
}
