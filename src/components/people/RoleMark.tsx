import {Image, StyleSheet, type ImageSourcePropType} from 'react-native';

/** The small picture after a name. */
export function RoleMark({source}: {source: ImageSourcePropType | null | undefined}) {
  return source ? <Image aria-hidden source={source} resizeMode="contain" style={styles.mark} /> : null;
}

const styles = StyleSheet.create({mark: {width: 18, height: 18, marginLeft: 5}});
