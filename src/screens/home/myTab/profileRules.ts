import {isVerified} from '@/components/codes/realNameGate';
import {parseDate} from '@/core/basics/dateUtil';
import {isTopAgent, type Role} from '@/core/config/roles';
import {UserType} from '@/core/config/userTypes';
import type {ImageName} from '@/core/look/images';
import type {AccountRecord, Sparse} from '@/core/store/userRecord';
import type {TextKey} from '@/i18n';

export const MENU_TITLES = {
  editInfo: 'page.Common_Edit_Data',
  realName: 'page.Real_Name_Verification',
  setting: 'page.Common_Setting',
} as const satisfies Record<string, TextKey>;

type MenuEntry = keyof typeof MENU_TITLES;

type MenuUser = Role & Pick<AccountRecord, 'RegisterDate'>;
type RealNameConfig = Sparse<{IsRealNameAuth: boolean; RealNameAuthDetail: Sparse<{RegitserDate: string}>}>;

function isVerificationDue(user: MenuUser, {IsRealNameAuth, RealNameAuthDetail}: RealNameConfig) {
  if (isTopAgent(user)) return false;
  // False as well when either date is missing or cannot be read.
  const isDueByDate = parseDate(user.RegisterDate) >= parseDate(RealNameAuthDetail?.RegitserDate);
  return isDueByDate || Boolean(IsRealNameAuth);
}

export const menuEntries = (user: MenuUser, config: RealNameConfig): MenuEntry[] =>
  isVerificationDue(user, config) ? ['editInfo', 'realName', 'setting'] : ['editInfo', 'setting'];

const ROLE_MARKS: Partial<Record<number, ImageName>> = {
  [UserType.CASH_AGENT]: 'vq_mark_agent',
  [UserType.CASH_MEMBER]: 'vq_mark_gold',
};

export const roleMark = (userType: number) => ROLE_MARKS[userType];

export const hasVerifiedBadge = (user: Pick<AccountRecord, 'UserIsRealNameStatus' | 'MajorAgentCode' | 'UserId'>) =>
  isVerified(user) && user.MajorAgentCode !== user.UserId;
