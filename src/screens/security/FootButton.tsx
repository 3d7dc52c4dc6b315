import {StyleSheet, View} from 'react-native';
import {AppButton, type AppButtonProps} from '@/core/look/AppButton';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';

type FootButtonProps = AppButtonProps & {theme: ThemeKey; inset?: number};

/** The button under a grid to choose from, which stays in sight. */
export function FootButton({inset = StyleConstants.designSpace, ...button}: FootButtonProps) {
  const {bgColor_01, lineColor_01} = THEME_PALETTES[button.theme];
  return (
    <View style={[styles.bar, {paddingHorizontal: inset, backgroundColor: bgColor_01, borderColor: lineColor_01}]}>
      <AppButton {...button} />
    </View>
  );
}

const styles = StyleSheet.create({bar: {paddingVertical: 10, borderTopWidth: StyleSheet.hairlineWidth}});
