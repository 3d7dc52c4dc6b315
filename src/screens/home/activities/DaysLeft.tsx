/*
 * Draws a short line with a clock image and the days that are left, the number in red within grey
 * text. `days` is shown as it comes, so the sentence stands without a number when it is undefined.
 */
import {Image, StyleSheet, View} from 'react-native';
import {IMAGES} from '@/core/look/images';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';

export function DaysLeft({theme, days}: {theme: ThemeKey; days: string | undefined}) {
  const {txtGrayColor, txtRedColor} = THEME_PALETTES[theme];
  return (
    <View style={styles.row}>
      <Image aria-hidden source={IMAGES.vq_notice_time} style={styles.clock} />
      <Text style={[styles.text, {color: txtGrayColor}]}>
        距离结束还有<Text style={{color: txtRedColor}}>{days}</Text>天
      </Text>
    </View>
  );
}

/**
 * `alignSelf` moves the line to the right in a column, but to the bottom in a row.
 */
const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-end', gap: 4},
  clock: {width: 15, height: 15},
  text: {fontSize: StyleConstants.textMin},
});
