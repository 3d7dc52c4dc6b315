import {isTopAgent, type Role} from '@/core/config/roles';
import {UserType} from '@/core/config/userTypes';
import type {ImageName} from '@/core/look/images';
import type {TextKey} from '@/i18n';

export const TOOLS = {
  service: {image: 'vq_tool_service', label: 'page.Common_Contact_Service'},
  bank: {image: 'vq_tool_bank', label: 'page.Bank_Account'},
  topUp: {image: 'vq_tool_transfer', label: 'page.Wallet_In'},
  withdraw: {image: 'vq_tool_withdraw', label: 'page.Wallet_Out'},
  gameRecords: {image: 'vq_tool_game', label: 'page.Game_Record'},
  redPacket: {image: 'vq_tool_angpao', label: 'page.RedBag'},
  addCredit: {image: 'vq_tool_my_add_points', label: 'page.C_Score'},
  takeCredit: {image: 'vq_tool_my_subtract_points', label: 'page.C_Wash'},
  settings: {image: 'vq_tool_setting', label: 'page.Common_Setting'},
} as const satisfies Record<string, {image: ImageName; label: TextKey}>;

export type Tool = keyof typeof TOOLS;

export type CashTool = Exclude<Tool, 'addCredit' | 'takeCredit'>;
export type CreditTool = Exclude<Tool, 'bank' | 'topUp' | 'withdraw' | 'redPacket'>;

export const creditToolsOf = (user: Role): CreditTool[] =>
  user.UserType === UserType.CREDIT_MEMBER
    ? ['service', 'addCredit', 'takeCredit', 'settings']
    : ['service', 'gameRecords', 'settings'];

export function toolsOf(user: Role): CashTool[] {
  if (isTopAgent(user)) return ['service', 'settings'];
  const plays = user.UserType !== UserType.CASH_AGENT && user.UserType !== UserType.CASH_MEMBER;
  return [
    'service',
    'bank',
    'topUp',
    'withdraw',
    ...(plays ? (['gameRecords'] as const) : []),
    'redPacket',
    'settings',
  ];
}
