import {StyleSheet, View} from 'react-native';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';

export function VerifyTipRow({theme, detail}: {theme: ThemeKey; detail: string}) {
  const palette = THEME_PALETTES[theme];
  return (
    <View style={[styles.row, {backgroundColor: palette.bgColor_01, borderBottomColor: palette.lineColor_01}]}>
      <Text style={[styles.tip, {color: palette.txtGrayColor}]}>{detail}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  // A tip names where a code was sent: in a longer language it wraps rather than lose that.
  row: {width: '100%', minHeight: 55, justifyContent: 'center', borderBottomWidth: 1},
  tip: {marginHorizontal: 10, marginVertical: 5, fontSize: StyleConstants.textNormal},
});
