import {StyleSheet, View} from 'react-native';
import {ImageWithPlaceholder} from '@/components/images/ImageWithPlaceholder';
import {AvatarSource, type Avatar} from '@/core/look/avatarSource';
import {groupAvatarLayout} from './groupAvatarLayout';

type GroupAvatarProps = {
  /** Avatar numbers or the addresses of uploaded pictures, joined by commas. */
  avatars: Avatar;
  /** The diameter. */
  size: number;
};

/** A circle of up to nine members' pictures. An empty id shows the placeholder. */
export function GroupAvatar({avatars, size}: GroupAvatarProps) {
  const ids = avatars === undefined || avatars === null ? [] : String(avatars).split(',');
  return (
    <View style={[styles.circle, {width: size, height: size, borderRadius: size / 2}]}>
      {groupAvatarLayout(ids.length, size).map((tile, index) => (
        <ImageWithPlaceholder
          key={index}
          source={AvatarSource.getAvatar(ids[index]?.trim())}
          style={[styles.tile, tile]}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  circle: {overflow: 'hidden', backgroundColor: '#F0F3F5'},
  tile: {position: 'absolute'},
});
