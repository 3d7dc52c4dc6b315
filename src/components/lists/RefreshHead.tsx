import {ActivityIndicator, StyleSheet, View} from 'react-native';
import {THEME_PALETTES} from '@/core/look/palettes';
import {Text} from '@/core/look/Text';
import {Loading} from '@/core/overlay/Loading';
import {t} from '@/i18n';

/** Stands above a list while it is refreshed. */
export function RefreshHead() {
  const text = t('page.List_Loading');
  return (
    <View accessible role="progressbar" aria-label={text} style={styles.head}>
      <ActivityIndicator aria-hidden color={THEME_PALETTES[Loading.theme].themeColor} />
      <Text style={styles.text}>{text}</Text>
    </View>
  );
}

/** @unused Takes the same room, and shows nothing. */
export function RefreshNoHead() {
  return <View style={styles.head} />;
}

const styles = StyleSheet.create({
  head: {height: 80, flexDirection: 'row', alignItems: 'center', justifyContent: 'center'},
  text: {width: 140, marginVertical: 5, textAlign: 'center', fontSize: 15, color: '#666'},
});
