/*
 * Draws one activity as a row that can be pressed: a plain coloured box, then the title, the time,
 * the detail and the days left below each other. Every text of an `Activity` may be missing and is
 * then left empty, while the row keeps its height. The cell knows nothing of where a press leads,
 * and without a `callback` a press does nothing.
 */
import {StyleSheet, View} from 'react-native';
import {getCurrentTheme} from '@/core/look/currentTheme';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import type {Activity} from './activities';
import {DaysLeft} from './DaysLeft';

type NoticeCellProps = Activity & {theme?: ThemeKey; callback?: () => void};

/**
 * The default theme is read at each render that is given none.
 */
export function NoticeCell({theme = getCurrentTheme(), title, time, detail, leftTime, callback}: NoticeCellProps) {
  const {txtDarkColor, txtGrayColor} = THEME_PALETTES[theme];
  return (
    <DebouncedTouchable onPress={() => callback?.()} style={styles.row}>
      <View style={styles.picture} />
      <View style={styles.lines}>
        <Text numberOfLines={1} style={[styles.title, {color: txtDarkColor}]}>
          {title}
        </Text>
        <Text style={[styles.time, {color: txtGrayColor}]}>{time}</Text>
        <Text numberOfLines={2} style={[styles.detail, {color: txtGrayColor}]}>
          {detail}
        </Text>
        <DaysLeft theme={theme} days={leftTime} />
      </View>
    </DebouncedTouchable>
  );
}

const {designSpace, designSpace_Big, fillColor, textBig1, textMin, textSmaller} = StyleConstants;

/**
 * The detail's height is two lines of 18, so a detail of one line takes the same 36.
 */
const styles = StyleSheet.create({
  row: {height: 135, flexDirection: 'row', alignItems: 'center', gap: designSpace, paddingHorizontal: designSpace_Big},
  picture: {width: 113, height: 95, borderRadius: 5, backgroundColor: fillColor},
  lines: {flex: 1, gap: 3},
  title: {fontSize: textBig1},
  time: {fontSize: textMin},
  detail: {height: 36, fontSize: textSmaller, lineHeight: 18},
});
