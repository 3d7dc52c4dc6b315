/*
 * Gives handlers of group calls the group they are about and the caller's own membership, after
 * checking the caller's role. An unknown group and a group the caller is not in both end in
 * NOT_FOUND, a role that is not listed in NOT_ALLOWED. The lookups by number and by code refuse
 * instead of handing back undefined.
 */
import {refuse, signedIn, type SignedInCall} from '../area';
import type {Account, World} from '../world';
import {groupsOf, ROLES, type Group, type Member} from './groups';

export const NOT_FOUND = 'E106';
export const NOT_ALLOWED = 'E104';

export type GroupCall<Body = object> = SignedInCall<Body & {GroupId: number}> & {group: Group; own: Member};
export type Named = {GroupMembers: {UserId: string}[]};

export const groupNumbered = (world: World, id: number) =>
  groupsOf(world).find(({GroupId}) => GroupId === id) ?? refuse(NOT_FOUND);

const forRoles =
  (...roles: number[]) =>
  <Body = object>(answer: (call: GroupCall<Body>) => unknown) =>
    signedIn<Body & {GroupId: number}>((call) => {
      const group = groupNumbered(call.world, call.body.GroupId);
      const own = group.members.get(call.account.Code) ?? refuse(NOT_FOUND);
      // `own` is the very Member object that the group holds, so a handler that writes to it
      // changes the group.
      return roles.includes(own.Role) ? answer({...call, group, own}) : refuse(NOT_ALLOWED);
    });

export const forOwner = forRoles(ROLES.owner);
export const forManagers = forRoles(ROLES.owner, ROLES.manager);
export const forMembers = forRoles(ROLES.owner, ROLES.manager, ROLES.member);

export const personOf = ({Code, NickName, AvatarId, AvatarImg}: Account) => ({
  UserId: Code,
  FullName: NickName,
  AvatarId,
  AvatarImg,
});

export const accountOf = (world: World, code: string) => world.findAccount(code) ?? refuse('E107');
