import {useState} from 'react';
import {ScrollView, StyleSheet, type StyleProp, type TextStyle} from 'react-native';
import {Text} from '@/core/look/Text';
import {NavUtil} from '@/core/navigation/navUtil';
import {useAppSelector} from '@/core/store/hooks';
import {Conveyor} from '@/platform/views/Conveyor';
import type {ConveyorProps} from '@/platform/views/Conveyor.types';

export type Scrolling = {
  text: string;
  /** "continuous" always runs, at an even speed. "auto" runs only a text that is too long, and eases each round. */
  mode: 'continuous' | 'auto';
  /** Milliseconds before the first round. */
  delay: number;
  /** Of one round; without it the text's width decides. */
  duration?: number;
};

type ScrollingTextProps = Scrolling & {style: StyleProp<TextStyle>};

const GAP = 50;
const MS_PER_POINT = 25;

/** One line of text that runs to the left, and round again. Screen readers get it from what holds it. */
export function ScrollingText({text, mode, delay, duration, style}: ScrollingTextProps) {
  const [frameWidth, setFrameWidth] = useState(0);
  const [textWidth, setTextWidth] = useState(0);
  const round = textWidth + GAP;
  const runs = textWidth > 0 && (mode === 'continuous' || textWidth > frameWidth);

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
      <HomeConveyor
        isRunning={runs}
        distance={round}
        duration={duration ?? round * MS_PER_POINT}
        delay={delay}
        isEased={mode === 'auto'}
        style={styles.line}
      >
        <Text numberOfLines={1} onLayout={({nativeEvent}) => setTextWidth(nativeEvent.layout.width)} style={style}>
          {line}
        </Text>
        {Array.from({length: repeats}, (_, index) => (
          <Text key={index} numberOfLines={1} style={style}>
            {line}
          </Text>
        ))}
      </HomeConveyor>
    </ScrollView>
  );
}

/** It rests while the home tab is out of sight. */
function HomeConveyor({isRunning, ...props}: ConveyorProps) {
  const isInSight = useAppSelector(({nav}) => NavUtil.getCurrentNav(nav) === 'home');
  return <Conveyor {...props} isRunning={isRunning && isInSight} />;
}

const styles = StyleSheet.create({
  frame: {flex: 1, pointerEvents: 'none'},
  line: {flexDirection: 'row', alignItems: 'center', gap: GAP},
});
