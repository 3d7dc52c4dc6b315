import type {OpenChat} from '@/core/chat/chatRow';
import type {ContactSection} from '@/core/database/contacts';
import type {Section} from '@/core/database/sectionLetter';
import {JOINED_BY_QR_CODE, type JoinRequests} from '@/domain/groups/groupRecords';
import {groupLabel} from '@/domain/groups/groupRows';
import {appRecord} from '@/platform/appRecord';
import {namedContact} from '../members';
import type {Choice} from '../select/SelectableContactList';

/** The user's currency, and the brands that he may deal with. */
type Circle = {currency: string; brands: string[] | null};
type Peer = {Currency?: string | null; AccessCode?: string | null};

/** A group holds one currency. Without a list of brands it holds the user's own. */
export const mayShareGroup = ({Currency, AccessCode}: Peer, {currency, brands}: Circle) =>
  Currency === currency && (brands ?? [appRecord.name.toUpperCase()]).includes(AccessCode ?? '');

/** The contacts who can be invited, with those named in `fixed` as chosen already. An empty list of brands is none. */
export function invitableSections(contacts: ContactSection[], circle: Circle, fixed: string[]): Section<Choice>[] {
  const allowed = {...circle, brands: circle.brands?.length ? circle.brands : null};
  const isFixed = new Set(fixed);
  return contacts.flatMap(({header, items: all}) => {
    const items = all
      .filter((contact) => mayShareGroup(contact, allowed))
      .map((contact): Choice => ({
        person: namedContact(contact),
        mark: isFixed.has(contact.FriendUserCode) ? 'fixed' : 'free',
      }));
    return items.length ? {header, items} : [];
  });
}

/** Above the requests of one invitation stands who has made it; above any others, the group. */
export function requestsHeading(requests: JoinRequests & {isChat: boolean}, chat: OpenChat | null) {
  const {InvitationList: list, InviterFullName: inviter, InviterAvatarImg, InviterAvatarId, isChat} = requests;
  const isLoneApplication = list?.length === 1 && list[0]?.AddGroupMethod === JOINED_BY_QR_CODE;
  if (isChat && inviter && !isLoneApplication) return {title: inviter, avatars: InviterAvatarImg || InviterAvatarId};
  return {title: groupLabel({chatName: chat?.chatName}), avatars: chat?.avatars};
}
