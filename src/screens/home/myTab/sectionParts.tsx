import {View} from 'react-native';
import {NavBar} from '@/components/navBar/NavBar';
import {ICONS} from '@/core/look/icons';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import {t} from '@/i18n';
import {useShrinkToFit} from '@/platform/views/useShrinkToFit';
import {MyTabStyles} from './myTabStyles';

type TextProps = {theme: ThemeKey; text: string};

const SMALLEST_SCALE = 0.5;

/** The zone of every time that the platform writes. */
const TIME_ZONE = 'UTC/GMT +8:00(Malaysia)';

export function MenuBar({theme, onPress}: {theme: ThemeKey; onPress: () => void}) {
  const color = THEME_PALETTES[theme].barTintColor;
  const more = <SvgIcon name={ICONS.vq_more} size={24} color={color} style={MyTabStyles.my_more} />;
  return <NavBar theme={theme} left right={more} rightLabel={t('page.Common_More')} rightAction={onPress} />;
}

export function TimeZoneLine({theme}: {theme: ThemeKey}) {
  return (
    <View style={MyTabStyles.my_time}>
      <Text style={MyTabStyles.my_label(theme)}>{TIME_ZONE}</Text>
    </View>
  );
}

/** A number shrinks rather than break or lose digits. */
export function FigureValue({theme, text}: TextProps) {
  return (
    <View style={MyTabStyles.my_figure_box}>
      <Text {...useShrinkToFit(text, SMALLEST_SCALE)} style={MyTabStyles.my_figure_value(theme)}>
        {text}
      </Text>
    </View>
  );
}

export function FigureLabel({theme, text}: TextProps) {
  return <Text style={[MyTabStyles.my_label(theme), MyTabStyles.my_centred]}>{text}</Text>;
}

/** How a link to more looks. What holds it takes the press. */
export function MoreMark({theme, text}: TextProps) {
  return (
    <View style={MyTabStyles.my_link}>
      <Text style={MyTabStyles.my_label(theme)}>{text}</Text>
      <SvgIcon name={ICONS.vq_next} size={12} color={THEME_PALETTES[theme].txtGrayColor} />
    </View>
  );
}
