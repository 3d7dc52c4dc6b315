import {StyleSheet, View} from 'react-native';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {TextInput} from '@/core/look/TextInput';
import {ClearButton} from './ClearButton';
import {useTypedText} from './useTypedText';

type CountedInputProps = {
  theme: ThemeKey;
  label: string;
  maxLength: number;
  placeholder?: string;
  /** The first text. A changed value replaces the text. */
  defaultValue?: string;
  /** What stays of a typed text. */
  filter?: (typed: string) => string;
  /** The clear button shows also while the field lacks the focus. */
  keepsClear?: boolean;
  onChangeText: (text: string) => void;
};

/** A field of several lines that says how much of its length is used. */
export function CountedInput({theme, label, maxLength, placeholder, keepsClear, ...text}: CountedInputProps) {
  const {bgColor_01, txtDarkColor, txtTipColor} = THEME_PALETTES[theme];
  const {value, isFocus, change, field} = useTypedText({...text, maxLength});

  return (
    <View style={[styles.box, {backgroundColor: bgColor_01}]}>
      <View style={styles.row}>
        <TextInput
          {...field}
          multiline
          aria-label={label}
          placeholder={placeholder}
          placeholderTextColor={txtTipColor}
          style={[styles.input, {color: txtDarkColor}]}
        />
        {!!value && (isFocus || keepsClear) && <ClearButton onPress={() => change('')} />}
      </View>
      <Text style={[styles.count, {color: txtTipColor}]}>{`${value.length} / ${maxLength}`}</Text>
    </View>
  );
}

const inset = StyleConstants.designSpace;

const styles = StyleSheet.create({
  box: {height: 120},
  row: {flex: 1, flexDirection: 'row'},
  input: {flex: 1, padding: inset, paddingTop: 12, textAlignVertical: 'top', fontSize: StyleConstants.textNormal},
  count: {margin: inset, marginTop: 0, textAlign: 'right', fontSize: StyleConstants.textMin},
});
