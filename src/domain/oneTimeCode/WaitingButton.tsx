import {StyleSheet} from 'react-native';
import {AppButton} from '@/core/look/AppButton';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';

type WaitingButtonProps = {theme: ThemeKey; title: string; isWaiting: boolean; onPress: () => void};

/** The small button beside a field, which rests after each use. Its countdown stays legible meanwhile. */
export function WaitingButton({isWaiting, ...props}: WaitingButtonProps) {
  return (
    <AppButton
      {...props}
      type={isWaiting ? AppButton.type.DISABLED : AppButton.type.ACTIVE}
      style={styles.button}
      titleStyle={[styles.title, isWaiting && {color: THEME_PALETTES[props.theme].txtGrayColor}]}
    />
  );
}

const styles = StyleSheet.create({
  button: {height: 'auto', minWidth: 70, marginLeft: 5, padding: 8},
  title: {fontSize: StyleConstants.textSmall, fontVariant: ['tabular-nums']},
});
