import {useEffect, useState} from 'react';
import {Animated, Easing, Platform, ScrollView, StyleSheet, type StyleProp, type TextStyle} from 'react-native';
import {Text} from '../../../core/look/Text';

export type Scrolling = {
  text: string;
  /** "continuous" always runs, at an even speed. "auto" runs only a text that is too long, and eases each round. */
  mode: 'continuous' | 'auto';
  /** Milliseconds before the first round. */
  delay: number;
  /** Of one round; without it the text's width decides. */
  duration?: number;
};

type ScrollingTextProps = Scrolling & {isPaused: boolean; style: StyleProp<TextStyle>};

const GAP = 50;
const MS_PER_POINT = 25;

/** One line of text that runs to the left, and round again. Screen readers get it from what holds it. */
export function ScrollingText({text, mode, delay, duration, isPaused, style}: ScrollingTextProps) {
  const [frameWidth, setFrameWidth] = useState(0);
  const [textWidth, setTextWidth] = useState(0);
  const [shift] = useState(() => new Animated.Value(0));
  const round = textWidth + GAP;
  const runs = !isPaused && textWidth > 0 && (mode === 'continuous' || textWidth > frameWidth);

  useEffect(() => {
    if (!runs) return;
    const rounds = Animated.loop(
      Animated.timing(shift, {
        toValue: -round,
        duration: duration ?? round * MS_PER_POINT,
        easing: mode === 'continuous' ? Easing.linear : Easing.inOut(Easing.ease),
        isInteraction: false,
        useNativeDriver: Platform.OS !== 'web',
      }),
    );
    const start = setTimeout(() => rounds.start(), delay);
    return () => {
      clearTimeout(start);
      rounds.stop();
      shift.setValue(0);
    };
  }, [runs, round, mode, delay, duration, shift]);

  // On a phone a line break would cut off all that follows it.
  const line = text.replace(/[\r\n]+/g, ' ');
  const repeats = runs ? Math.ceil(frameWidth / round) : 0;

  // Only inside a horizontal scroll view does a text take its full width.
  return (
    <ScrollView
      aria-hidden
      horizontal
      scrollEnabled={false}
      showsHorizontalScrollIndicator={false}
      onLayout={({nativeEvent}) => setFrameWidth(nativeEvent.layout.width)}
      style={styles.frame}
    >
      <Animated.View style={[styles.line, {transform: [{translateX: shift}]}]}>
        <Text numberOfLines={1} onLayout={({nativeEvent}) => setTextWidth(nativeEvent.layout.width)} style={style}>
          {line}
        </Text>
        {Array.from({length: repeats}, (_, index) => (
          <Text key={index} numberOfLines={1} style={style}>
            {line}
          </Text>
        ))}
      </Animated.View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  frame: {flex: 1, pointerEvents: 'none'},
  line: {flexDirection: 'row', alignItems: 'center', gap: GAP},
});
