import {BrandAssets} from '@/core/look/brandAssets';
import {IMAGES} from '@/core/look/images';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {t} from '@/i18n';
import {appRecord} from '@/platform/appRecord';
import {codeTable, isOneOf, sameCode, type Code} from './codeTable';
import {STATUS_LOOKS, type StatusLook} from './statusLooks';

const realNameLook = codeTable<StatusLook & {image: number}>(
  [
    [[0], STATUS_LOOKS.successful],
    [[1], STATUS_LOOKS.pending],
    [[2], STATUS_LOOKS.failed],
    [[3, 6, 7, 9], STATUS_LOOKS.inReview],
    [[8], {text: 'page.Status_Exception', colour: 'txtErrorColor', image: IMAGES.vq_status_anomaly}],
  ],
  {colour: 'txtDarkColor', image: IMAGES.vq_order_wait},
);

/** A friend's brand and code, and the codes of those who stand above the viewer. */
export type ContactRelation = {
  AccessCode?: string | null;
  FriendUserCode?: Code;
  MemberCode?: Code;
  RecommenUserId?: Code;
  AgentCode?: Code;
  MajorAgentCode?: Code;
};

function superiorMark({FriendUserCode: friend, ...viewer}: ContactRelation) {
  // Otherwise a contact without a code would pass for each superior that the viewer lacks.
  if (!friend) return undefined;
  if (isOneOf(friend, [viewer.AgentCode, viewer.MajorAgentCode])) return IMAGES.vq_mark_agent;
  if (sameCode(friend, viewer.MemberCode)) return IMAGES.vq_mark_gold;
  return sameCode(friend, viewer.RecommenUserId) ? IMAGES.vq_mark_silver : undefined;
}

export const StatusUtil = {
  getRealNameStatus: (status: Code) => {
    const {text} = realNameLook(status);
    return text ? t(text) : '';
  },

  getRealNameStatusIcon: (status: Code) => realNameLook(status).image,

  getRealNameStatusColor: (status: Code, theme: ThemeKey) => THEME_PALETTES[theme][realNameLook(status).colour],

  /** The mark of a superior, else of another brand's user, else none. */
  getContactsRoleIcon: (contact: ContactRelation) =>
    superiorMark(contact) ??
    (contact.AccessCode === appRecord.name.toUpperCase() ? undefined : BrandAssets.getContactMark(contact.AccessCode)),
};
