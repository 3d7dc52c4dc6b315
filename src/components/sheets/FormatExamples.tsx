import {StyleSheet, View} from 'react-native';
import {ICONS} from '@/core/look/icons';
import {THEME_PALETTES, type Palette, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import {t} from '@/i18n';

const EXAMPLES = {
  'page.Register_UID_EG': {good: ['abcd12', 'ab123a'], bad: ['123abc', 'abcdef']},
  'page.Register_PWD_EG': {good: ['k58203'], bad: ['582037', 'kmtwpz']},
} as const;

/** UIDs and passwords that the rules admit and refuse, side by side. */
export function FormatExamples({theme, isUidOnly}: {theme: ThemeKey; isUidOnly: boolean}) {
  const palette = THEME_PALETTES[theme];
  if (isUidOnly) {
    return (
      <View style={[styles.block, styles.single]}>
        <Examples of="page.Register_UID_EG" palette={palette} />
      </View>
    );
  }
  return (
    <View style={[styles.block, styles.pair, {borderTopColor: palette.lineColor_02}]}>
      <View style={styles.column}>
        <Examples of="page.Register_UID_EG" palette={palette} />
      </View>
      <View style={{width: 1, backgroundColor: palette.lineColor_02}} />
      <View style={styles.column}>
        <Examples of="page.Register_PWD_EG" palette={palette} />
      </View>
    </View>
  );
}

function Examples({of, palette}: {of: keyof typeof EXAMPLES; palette: Palette}) {
  const {good, bad} = EXAMPLES[of];
  const example = (text: string, isGood: boolean) => (
    <View key={text} accessible role="img" aria-label={`${text} ${isGood ? '✓' : '✗'}`} style={styles.example}>
      <Text style={[styles.text, styles.sample, {color: palette.txtGrayColor}]}>{text}</Text>
      <SvgIcon
        name={isGood ? ICONS.vq_select : ICONS.vq_not_correct}
        size={12}
        color={isGood ? palette.txtSuccessColor : palette.txtRedColor}
      />
    </View>
  );
  return (
    <>
      <Text style={[styles.text, {color: palette.txtDarkColor}]}>{t(of)}：</Text>
      <View>
        {good.map((text) => example(text, true))}
        {bad.map((text) => example(text, false))}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  block: {flexDirection: 'row', marginHorizontal: 15, marginBottom: 15},
  single: {gap: 8},
  pair: {gap: 15, paddingTop: 12, borderTopWidth: 1},
  column: {flex: 1},
  example: {flexDirection: 'row', alignItems: 'center', gap: 6},
  text: {fontSize: StyleConstants.textSmall, lineHeight: 24},
  sample: {minWidth: 56},
});
