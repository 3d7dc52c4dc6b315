import {StyleSheet} from 'react-native';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {ICONS} from '@/core/look/icons';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {NavUtil} from '@/core/navigation/navUtil';
import {useAppSelector} from '@/core/store/hooks';
import {ScrollingText, type Scrolling} from './ScrollingText';

type NoticeMarqueeProps = {theme: ThemeKey; scrolling: Scrolling; onPress: () => void};

/** The bar of rolling notices. It rests while the home tab is out of sight. */
export function NoticeMarquee({theme, scrolling, onPress}: NoticeMarqueeProps) {
  const {bgColor_04, themeColor} = THEME_PALETTES[theme];
  const isHidden = useAppSelector(({nav}) => NavUtil.getCurrentNav(nav) !== 'home');
  return (
    <DebouncedTouchable
      aria-label={scrolling.text}
      activeOpacity={0.7}
      onPress={onPress}
      style={[styles.bar, {backgroundColor: bgColor_04}]}
    >
      <SvgIcon name={ICONS.vq_status_horn} size={18} color={themeColor} />
      <ScrollingText {...scrolling} isPaused={isHidden} style={[styles.text, {color: themeColor}]} />
    </DebouncedTouchable>
  );
}

const styles = StyleSheet.create({
  bar: {height: 38, flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: StyleConstants.designSpace},
  text: {fontSize: StyleConstants.textNormal, lineHeight: 24},
});
