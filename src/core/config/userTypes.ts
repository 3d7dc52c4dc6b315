/** The role of an account, which decides its tabs, theme, menus and money features. */
export const UserType = {
  CASH_AGENT: 1,
  CREDIT_MEMBER: 9,
  CASH_MEMBER: 10,
  CASH_PALAYER: 11,
  CREDIT_PLAYER: 15,
} as const;

/** Players see their brand's colours and marks, everybody else those of the agents. */
export const isPlayer = (userType: number | null | undefined) =>
  userType === UserType.CASH_PALAYER || userType === UserType.CREDIT_PLAYER;

/** A sixth role, for which the platform has no name. It may send red packets to every group and settle wallets. */
export const UNNAMED_USER_TYPE = 50;
