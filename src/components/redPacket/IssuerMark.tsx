import {AvatarSource} from '../../core/look/avatarSource';
import {ICONS} from '../../core/look/icons';
import {SvgIcon} from '../../core/look/SvgIcon';
import {ImageWithPlaceholder} from '../images/ImageWithPlaceholder';
import {isFromPlatform, type AngPaoInfo} from './angPaoInfo';

/** The platform's mark on its own packets, else the sender's avatar. */
export function IssuerMark({angPaoInfo, size = 42}: {angPaoInfo: AngPaoInfo; size?: number}) {
  if (isFromPlatform(angPaoInfo)) return <SvgIcon name={ICONS.vq_logo_icon_lnr} size={size} />;
  return (
    <ImageWithPlaceholder
      source={AvatarSource.showAvatar(angPaoInfo.AvatarId, angPaoInfo.AvatarImg)}
      style={{width: size, height: size, borderRadius: size / 2}}
    />
  );
}
