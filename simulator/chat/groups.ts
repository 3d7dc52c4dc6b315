import {ACCOUNTS, areaState, type Account} from '../world';

export const ROLES = {owner: 1, member: 2, manager: 3} as const;

export type Group = {
  GroupId: number;
  /** The room's name. */
  OpenFrieGroupId: string;
  GroupName: string;
  /** The role of each member, by user code. */
  members: Map<string, number>;
};

function group(GroupId: number, GroupName: string, owner: Account, ...others: Account[]): Group {
  const members = new Map<string, number>([[owner.Code, ROLES.owner]]);
  for (const {Code} of others) members.set(Code, ROLES.member);
  return {GroupId, OpenFrieGroupId: `room${GroupId}`, GroupName, members};
}

/** Every group of the platform. The chat server has a room for each. */
export const groupsOf = areaState(() => [
  group(501, 'Weekend Club', ACCOUNTS.player, ACCOUNTS.secondPlayer, ACCOUNTS.member),
  group(502, 'High Rollers', ACCOUNTS.secondPlayer, ACCOUNTS.thaiPlayer, ACCOUNTS.indonesianPlayer),
]);
