import {useCallback, useState, type ReactElement} from 'react';
import {StyleSheet, View, type LayoutChangeEvent, type TextStyle} from 'react-native';
import {Text} from './Text';

type Look = {
  /** In points, while there is room. */
  fontSize: number;
  fontWeight?: TextStyle['fontWeight'];
  /** What else takes width in the measured place. */
  beside?: number;
};

type EvenTitles = {
  fontSize: number;
  /** For the place of a title. All places of the row are equally wide. */
  onLayout: (event: LayoutChangeEvent) => void;
  /** Goes anywhere into the row, where it is neither seen nor read out. */
  ruler: ReactElement;
};

const SMALLEST_SCALE = 0.6;
/** Widths come rounded, and letters do not scale exactly. */
const SPARE_WIDTH = 1;

/** Gives the titles of one row one size, at which the longest of them fits. Text that shrinks by itself would differ. */
export function useEvenTitles(titles: readonly string[], {fontSize, fontWeight, beside = 0}: Look): EvenTitles {
  const [place, setPlace] = useState<number>();
  const [longest, setLongest] = useState(0);
  const room = place === undefined ? longest : place - beside - SPARE_WIDTH;
  const scale = longest > room ? Math.max(SMALLEST_SCALE, room / longest) : 1;
  const onLayout = useCallback(
    ({nativeEvent}: LayoutChangeEvent) => setPlace(Math.floor(nativeEvent.layout.width)),
    [],
  );
  return {
    fontSize: fontSize * scale,
    onLayout,
    ruler: (
      <View aria-hidden style={styles.hidden}>
        <View style={styles.endless}>
          {/* A line for each title, so that the text is as wide as the longest. */}
          <Text style={{fontSize, fontWeight}} onLayout={({nativeEvent}) => setLongest(nativeEvent.layout.width)}>
            {titles.join('\n')}
          </Text>
        </View>
      </View>
    ),
  };
}

const styles = StyleSheet.create({
  hidden: {position: 'absolute', width: 0, height: 0, overflow: 'hidden', pointerEvents: 'none'},
  endless: {width: 2000, alignItems: 'flex-start'},
});
