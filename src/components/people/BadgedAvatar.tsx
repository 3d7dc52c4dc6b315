import {Image, StyleSheet, View, type ImageSourcePropType, type StyleProp, type ViewStyle} from 'react-native';
import {ImageWithPlaceholder} from '@/components/images/ImageWithPlaceholder';
import {AvatarSource, type Avatar} from '@/core/look/avatarSource';
import {isWebAddress} from '@/core/network/addresses';

type BadgedAvatarProps = {
  avatarId: Avatar;
  avatarImg?: Avatar;
  size: number;
  /** Lies over the bottom right corner. */
  badge?: ImageSourcePropType | null;
  /** For the picture. It stays a circle at any size. */
  style?: StyleProp<ViewStyle>;
};

/** A person's round picture. */
export function BadgedAvatar({avatarId, avatarImg, size, badge, style}: BadgedAvatarProps) {
  const source = AvatarSource.showAvatar(avatarId, avatarImg);
  const circle = [styles.circle, {width: size, height: size}, style];
  return (
    <View>
      {source && !isWebAddress(source.uri) ? (
        // A picture of the pack is there at once. Without a placeholder to put up and take down, long lists keep up.
        <View style={circle}>
          <Image aria-hidden source={source} style={styles.picture} />
        </View>
      ) : (
        <ImageWithPlaceholder source={source} style={circle} />
      )}
      {!!badge && <Image aria-hidden source={badge} resizeMode="contain" style={styles.badge} />}
    </View>
  );
}

const styles = StyleSheet.create({
  circle: {borderRadius: 999, overflow: 'hidden'},
  picture: {width: '100%', height: '100%'},
  badge: {position: 'absolute', right: -2, bottom: -2, width: 16, height: 18},
});
