import {StyleSheet} from 'react-native';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {t, type TextKey} from '@/i18n';

/** A grey line between rows of settings. */
export function Tip({theme, text}: {theme: ThemeKey; text: TextKey}) {
  return <Text style={[styles.tip, {color: THEME_PALETTES[theme].txtGrayColor}]}>{t(text)}</Text>;
}

const styles = StyleSheet.create({
  tip: {
    marginVertical: 8,
    marginHorizontal: StyleConstants.designSpace_Big,
    fontSize: StyleConstants.textSmaller,
    lineHeight: 20,
  },
});
