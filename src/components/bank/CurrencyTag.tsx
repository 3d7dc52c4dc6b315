/*
 * Draws a short code as a small label filled with the theme colour. Null, undefined and an empty
 * string all count as no code, so a caller can pass a card's `Currency` unchecked.
 */
import {StyleSheet, View} from 'react-native';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {Text} from '@/core/look/Text';

/** The currency of a bank card. Nothing without one. */
export function CurrencyTag({theme, currency}: {theme: ThemeKey; currency: string | null | undefined}) {
  if (!currency) return null;
  const {themeColor, btnColor} = THEME_PALETTES[theme];
  return (
    <View style={[styles.tag, {backgroundColor: themeColor}]}>
      <Text style={[styles.code, {color: btnColor}]}>{currency}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  tag: {paddingHorizontal: 4, borderRadius: 3},
  code: {fontSize: 11, lineHeight: 16},
});
