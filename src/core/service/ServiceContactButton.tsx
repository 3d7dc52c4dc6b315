import {StyleSheet} from 'react-native';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {ICONS} from '@/core/look/icons';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import {joined, t} from '@/i18n';

const OPENING_HOURS = '7x24h';

type ServiceContactButtonProps = {
  theme: ThemeKey;
  callback: () => void;
  /** Dark on the page's background instead of in the theme's colour. */
  isDark?: boolean;
  /** The short form, for a navigation bar. */
  isNav?: boolean;
};

/** The pill that leads to customer service. */
export function ServiceContactButton({theme, callback, isDark = false, isNav = false}: ServiceContactButtonProps) {
  const palette = THEME_PALETTES[theme];
  const color = isDark ? palette.txtDarkColor : palette.themeColor;
  const ground = isDark
    ? {backgroundColor: palette.bgColor_01, borderColor: palette.bgColor_03}
    : {backgroundColor: palette.secondaryColor, borderColor: color};
  const label = joined(t('page.Common_Service_Contact'), OPENING_HOURS);
  return (
    <DebouncedTouchable aria-label={label} activeOpacity={0.8} onPress={() => callback()} style={[styles.pill, ground]}>
      <SvgIcon name={ICONS.vq_service_contact} size={22} color={color} />
      <Text style={[styles.text, {color}]}>{isNav ? OPENING_HOURS : label}</Text>
    </DebouncedTouchable>
  );
}

const styles = StyleSheet.create({
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 32,
    paddingHorizontal: 8,
    borderRadius: 16,
    borderWidth: 1,
  },
  text: {marginLeft: 5, fontSize: StyleConstants.textSmall},
});
