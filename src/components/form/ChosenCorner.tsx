import {StyleSheet} from 'react-native';
import {ICONS} from '@/core/look/icons';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {SvgIcon} from '@/core/look/SvgIcon';

type ChosenCornerProps = {theme: ThemeKey; size: number; tickSize: number};

/** The tick in the lower right corner of the tile or button that is chosen. */
export function ChosenCorner({theme, size, tickSize}: ChosenCornerProps) {
  const {themeColor, btnColor} = THEME_PALETTES[theme];
  return (
    <>
      <SvgIcon name={ICONS.vq_sel_bank} size={size} color={themeColor} style={styles.corner} />
      <SvgIcon name={ICONS.vq_select} size={tickSize} color={btnColor} style={styles.corner} />
    </>
  );
}

const styles = StyleSheet.create({corner: {position: 'absolute', right: 0, bottom: 0}});
