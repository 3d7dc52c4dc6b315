import {Image, StyleSheet, View, type ImageSourcePropType, type StyleProp, type ViewStyle} from 'react-native';
import {AvatarSource, type Avatar} from '../../core/look/avatarSource';
import {ImageWithPlaceholder} from '../images/ImageWithPlaceholder';

export type BadgedAvatarProps = {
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
  return (
    <View>
      <ImageWithPlaceholder
        source={AvatarSource.showAvatar(avatarId, avatarImg)}
        style={[styles.circle, {width: size, height: size}, style]}
      />
      {!!badge && <Image aria-hidden source={badge} resizeMode="contain" style={styles.badge} />}
    </View>
  );
}

const styles = StyleSheet.create({
  circle: {borderRadius: 999},
  badge: {position: 'absolute', right: -2, bottom: -2, width: 16, height: 18},
});
