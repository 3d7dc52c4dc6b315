import type {StyleProp, ViewStyle} from 'react-native';
import {ImageWithPlaceholder} from '@/components/images/ImageWithPlaceholder';
import {AvatarSource} from '@/core/look/avatarSource';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {IMAGES} from '@/core/look/images';
import {joinAddress} from '@/core/network/addresses';

type PictureLinkProps = {
  /** Its path on the platform's picture server. */
  picture: string | null | undefined;
  label: string;
  style: StyleProp<ViewStyle>;
  resizeMode?: 'stretch' | 'contain';
  /** Without it the picture leads nowhere. */
  onPress?: () => void;
};

/** A banner or a news tile. */
export function PictureLink({picture, label, onPress, ...look}: PictureLinkProps) {
  // One odd record must not cost the whole lobby.
  const source =
    typeof picture === 'string' && picture ? {uri: joinAddress(AvatarSource.imageHost, picture)} : undefined;
  return (
    <DebouncedTouchable aria-label={label} activeOpacity={0.9} disabled={!onPress} onPress={onPress}>
      <ImageWithPlaceholder source={source} placeIcon={IMAGES.vq_image_load} {...look} />
    </DebouncedTouchable>
  );
}
