import type {ReactNode} from 'react';
import {ScrollView, StyleSheet, View} from 'react-native';
import type {ThemeKey} from '@/core/look/palettes';
import {Text} from '@/core/look/Text';

export type PageProps = {theme: ThemeKey};

/** A scrolling page of specimens. */
export function Sheet({children}: {children: ReactNode}) {
  return <ScrollView contentContainerStyle={styles.sheet}>{children}</ScrollView>;
}

/** One widget in one state. Browser tests find it as the group of this title. */
export function Specimen({title, children}: {title: string; children: ReactNode}) {
  return (
    <View role="group" aria-label={title} style={styles.specimen}>
      <Text style={styles.title}>{title}</Text>
      {children}
    </View>
  );
}

/** Shows what a widget last reported. */
export function Reported({value}: {value: unknown}) {
  return (
    <Text role="status" aria-label="Reported" style={styles.title}>
      {JSON.stringify(value) ?? ''}
    </Text>
  );
}

const styles = StyleSheet.create({
  sheet: {paddingVertical: 12, gap: 16},
  specimen: {gap: 6},
  title: {paddingHorizontal: 10, fontSize: 12, color: '#5F6770'},
});
