/*
 * Draws a pressable bar with a horn icon and one line of moving text, both in the theme's colour.
 * The scrolling settings pass through to `ScrollingText` untouched; because that view takes no
 * touches and is hidden from screen readers, the bar itself carries the press handler and the
 * label.
 */
import {StyleSheet} from 'react-native';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {ICONS} from '@/core/look/icons';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {ScrollingText, type Scrolling} from './ScrollingText';

type NoticeMarqueeProps = {theme: ThemeKey; scrolling: Scrolling; onPress: () => void};

/** The bar of rolling notices. */
export function NoticeMarquee({theme, scrolling, onPress}: NoticeMarqueeProps) {
  const {bgColor_04, themeColor} = THEME_PALETTES[theme];
  return (
    <DebouncedTouchable
      aria-label={scrolling.text}
      activeOpacity={0.7}
      onPress={onPress}
      style={[styles.bar, {backgroundColor: bgColor_04}]}
    >
      <SvgIcon name={ICONS.vq_status_horn} size={18} color={themeColor} />
      <ScrollingText {...scrolling} style={[styles.text, {color: themeColor}]} />
    </DebouncedTouchable>
  );
}

/**
 * The line height of 24 has to stay below the bar's fixed 38.
 */
const styles = StyleSheet.create({
  bar: {height: 38, flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: StyleConstants.designSpace},
  text: {fontSize: StyleConstants.textNormal, lineHeight: 24},
});
