import {LinearGradient} from 'expo-linear-gradient';
import {StyleSheet, type StyleProp, type TextStyle} from 'react-native';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';

const WORD = {fontSize: StyleConstants.textBig1, lineHeight: 22};
const PHRASE = {fontSize: StyleConstants.textSmaller, lineHeight: 16};

const LOOKS = {
  delete: {fill: 'txtRedColor', text: WORD},
  transfer: {fill: 'themeColor', text: WORD},
  currency: {fill: undefined, text: PHRASE},
  settlement: {fill: 'themeColor', text: PHRASE},
} as const;

const GRADIENT = {colors: ['rgb(255,206,119)', 'rgb(255,138,51)'], start: {x: 0, y: 0}, end: {x: 1, y: 0}} as const;

type SwipeButtonProps = {
  type?: keyof typeof LOOKS;
  theme?: ThemeKey;
  title?: string;
  btnWidth?: number;
  textStyle?: StyleProp<TextStyle>;
  onPress: () => void;
};

/** An action behind a row. It stands in a horizontal line, and is as high as that. */
export function SwipeButton({
  type = 'delete',
  theme = 'halvex',
  title,
  btnWidth,
  textStyle,
  onPress,
}: SwipeButtonProps) {
  const palette = THEME_PALETTES[theme];
  const {fill, text} = LOOKS[type];
  const color = fill === 'themeColor' ? palette.btnColor : palette.txtWhiteColor;
  return (
    <DebouncedTouchable
      activeOpacity={0.8}
      style={[styles.button, {width: btnWidth, backgroundColor: fill && palette[fill]}]}
      onPress={() => onPress()}
    >
      {!fill && <LinearGradient {...GRADIENT} style={StyleSheet.absoluteFill} />}
      <Text style={[styles.title, text, {color}, textStyle]}>{title}</Text>
    </DebouncedTouchable>
  );
}

const styles = StyleSheet.create({
  button: {alignSelf: 'stretch', justifyContent: 'center', overflow: 'hidden'},
  title: {paddingHorizontal: 2, textAlign: 'center'},
});
