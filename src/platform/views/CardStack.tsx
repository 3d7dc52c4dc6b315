import type {PropsWithChildren} from 'react';
import {StyleSheet} from 'react-native';
import {ScreenStack, ScreenStackItem} from 'react-native-screens';
import {CARD_GROUND, type CardProps} from './CardStack.types';

const ATTACHED = 2;
const NO_HEADER = {hidden: true};

export function CardStack({children}: PropsWithChildren) {
  return <ScreenStack style={styles.stack}>{children}</ScreenStack>;
}

export function Card({id, isTop, slidesUp, children}: CardProps) {
  return (
    <ScreenStackItem
      screenId={id}
      activityState={ATTACHED}
      aria-hidden={!isTop}
      headerConfig={NO_HEADER}
      gestureEnabled={false}
      nativeBackButtonDismissalEnabled={false}
      stackPresentation="push"
      replaceAnimation="push"
      stackAnimation={slidesUp ? 'slide_from_bottom' : 'slide_from_right'}
      style={StyleSheet.absoluteFill}
      contentStyle={styles.ground}
    >
      {children}
    </ScreenStackItem>
  );
}

const styles = StyleSheet.create({stack: {flex: 1}, ground: {backgroundColor: CARD_GROUND}});
