/*
 * Decides which shortcuts the centre menu offers a user, and in which row. `menuRows` asks for a
 * sub-agent first, then looks up the user's type, and falls back to the activities alone.
 */
import {isSubAgent, type Role} from '@/core/config/roles';
import {UserType} from '@/core/config/userTypes';

export const MENU_KEYS = {
  MENU_ACTIVE: 'MENU_ACTIVE',
  MENU_GAME_RECORD: 'MENU_GAME_RECORD',
  MENU_QRCODE: 'MENU_QRCODE',
  MENU_ORDER: 'MENU_ORDER',
} as const;

export type MenuKey = keyof typeof MENU_KEYS;

type MenuRows = {upper: MenuKey[]; lower: MenuKey[]};

const {MENU_ACTIVE, MENU_GAME_RECORD, MENU_QRCODE, MENU_ORDER} = MENU_KEYS;

const MEMBER_ROWS: MenuRows = {upper: [MENU_QRCODE], lower: [MENU_ACTIVE, MENU_ORDER]};
const OTHER_ROWS: MenuRows = {upper: [], lower: [MENU_ACTIVE]};

/**
 * A sub-agent never gets as far as this table, so the entry for `CASH_AGENT` holds only for agents
 * that `isSubAgent` turns down.
 */
const ROWS_BY_USER_TYPE: Record<number, MenuRows> = {
  [UserType.CREDIT_MEMBER]: {upper: [MENU_ACTIVE], lower: []},
  [UserType.CREDIT_PLAYER]: {upper: [MENU_ACTIVE, MENU_GAME_RECORD], lower: []},
  [UserType.CASH_AGENT]: {upper: [MENU_ACTIVE, MENU_QRCODE], lower: []},
  [UserType.CASH_MEMBER]: MEMBER_ROWS,
  [UserType.CASH_PALAYER]: {upper: [MENU_QRCODE, MENU_GAME_RECORD], lower: [MENU_ACTIVE, MENU_ORDER]},
};

/** The shortcuts of each row, from left to right. */
export const menuRows = (user: Role) =>
  isSubAgent(user) ? MEMBER_ROWS : (ROWS_BY_USER_TYPE[user.UserType ?? 0] ?? OTHER_ROWS);
