import {Image, StyleSheet} from 'react-native';
import {GameAssets} from '@/core/look/gameAssets';

/** A platform's name as a picture, for the centre of the navigation bar. */
export function PlatformTitle({code, name}: {code: string; name?: string | null}) {
  return (
    <Image
      accessible
      aria-label={name || code}
      source={GameAssets.getGameNav(code)}
      resizeMode="contain"
      style={styles.title}
    />
  );
}

const styles = StyleSheet.create({title: {width: 125, height: 30}});
