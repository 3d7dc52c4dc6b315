import {memo} from 'react';
import {StyleSheet, type StyleProp, type TextStyle, type ViewStyle} from 'react-native';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {ICONS} from '@/core/look/icons';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';

type ChoiceRowProps = {
  theme: ThemeKey;
  title: string;
  value?: string;
  placeholder?: string;
  /** The line under the row. */
  hasLine?: boolean;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  onPress: () => void;
};

/** A form's row whose value is chosen in a sheet. */
export const ChoiceRow = memo(function ChoiceRow({theme, title, value, hasLine = true, ...props}: ChoiceRowProps) {
  const {txtDarkColor, txtTipColor, lineColor_01} = THEME_PALETTES[theme];
  return (
    <DebouncedTouchable
      activeOpacity={0.8}
      style={[styles.row, hasLine && {borderBottomWidth: 1, borderColor: lineColor_01}, props.style]}
      onPress={() => props.onPress()}
    >
      <Text numberOfLines={2} style={[styles.title, {color: txtDarkColor}, props.textStyle]}>
        {title}
      </Text>
      <Text numberOfLines={2} style={[styles.value, {color: value ? txtDarkColor : txtTipColor}, props.textStyle]}>
        {value || props.placeholder}
      </Text>
      <SvgIcon name={ICONS.vq_drop_sel} size={14} />
    </DebouncedTouchable>
  );
});

const styles = StyleSheet.create({
  row: {height: 55, flexDirection: 'row', alignItems: 'center', gap: 8},
  title: {maxWidth: '45%', fontSize: StyleConstants.textNormal},
  value: {flex: 1, textAlign: 'right', fontSize: StyleConstants.textNormal},
});
