import type {PropsWithChildren} from 'react';
import {StyleSheet, View} from 'react-native';
import {CARD_GROUND, type CardProps} from './CardStack.types';

export function CardStack({children}: PropsWithChildren) {
  return <View style={styles.stack}>{children}</View>;
}

export function Card({isTop, children}: CardProps) {
  return (
    <View aria-hidden={!isTop} style={[StyleSheet.absoluteFill, styles.ground, !isTop && styles.covered]}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  stack: {flex: 1},
  ground: {backgroundColor: CARD_GROUND},
  covered: {display: 'none'},
});
