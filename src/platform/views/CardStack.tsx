import {useState, type PropsWithChildren} from 'react';
import {Platform, StyleSheet} from 'react-native';
import {ScreenStack, ScreenStackItem} from 'react-native-screens';
import {CARD_GROUND, type CardProps} from './CardStack.types';
import {CardStatusBarContext} from './cardStatusBar';

const ATTACHED = 2;
const NO_HEADER = {hidden: true};

export function CardStack({children}: PropsWithChildren) {
  return <ScreenStack style={styles.stack}>{children}</ScreenStack>;
}

export function Card({id, isTop, slidesUp, children}: CardProps) {
  const [isBarHidden, setBarHidden] = useState(false);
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
      statusBarHidden={Platform.OS === 'ios' ? isBarHidden : undefined}
      stackAnimation={slidesUp ? 'slide_from_bottom' : 'slide_from_right'}
      style={StyleSheet.absoluteFill}
      contentStyle={styles.ground}
    >
      <CardStatusBarContext value={setBarHidden}>{children}</CardStatusBarContext>
    </ScreenStackItem>
  );
}

const styles = StyleSheet.create({stack: {flex: 1}, ground: {backgroundColor: CARD_GROUND}});
