import {BadgedAvatar} from '@/components/people/BadgedAvatar';
import {ICONS} from '@/core/look/icons';
import {SvgIcon} from '@/core/look/SvgIcon';
import {isFromPlatform, type AngPaoInfo} from './angPaoInfo';

/** The platform's mark on its own packets, else the sender's avatar. */
export function IssuerMark({angPaoInfo, size = 42}: {angPaoInfo: AngPaoInfo; size?: number}) {
  if (isFromPlatform(angPaoInfo)) return <SvgIcon name={ICONS.vq_logo_icon_lnr} size={size} />;
  return <BadgedAvatar avatarId={angPaoInfo.AvatarId} avatarImg={angPaoInfo.AvatarImg} size={size} />;
}
