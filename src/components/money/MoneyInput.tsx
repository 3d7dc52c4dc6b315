import {useState, type ReactNode} from 'react';
import {StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native';
import {ClearButton} from '@/components/form/ClearButton';
import {getCurrentTheme} from '@/core/look/currentTheme';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {TextInput} from '@/core/look/TextInput';
import {t} from '@/i18n';
import {takesWholeNumbers} from './moneyFilter';
import {useMoneyText, type MoneyTextProps} from './useMoneyText';

export type MoneyInputProps = MoneyTextProps & {
  theme?: ThemeKey;
  style?: StyleProp<ViewStyle>;
  /** For the title row, which is there only with a `title`. */
  headStyle?: StyleProp<ViewStyle>;
  /** Whether the currency follows the title. */
  showCurrency?: boolean;
  /** Right of the title. */
  moreDetail?: ReactNode;
  /** Shown in place of a zero while the field is empty and unfocused. */
  placeholder?: string;
  /** Whether the clear button shows while the field is focused and not empty. */
  canDelete?: boolean;
  /** Shows the clear button at all times. */
  showDelete?: boolean;
  right?: ReactNode;
  lineStyle?: StyleProp<ViewStyle>;
  autoFocus?: boolean;
};

const CLEAR_WIDTH = 45;

/** Generous widths in ems, for whatever font the device has. */
const DIGIT_WIDTH = 0.6;
const SEPARATOR_WIDTH = 0.3;

/** The amount stands in the middle of the field. A long one moves aside, and then shrinks, rather than lose a digit. */
function fit(text: string, fieldWidth: number, hasClear: boolean) {
  const digits = text.replace(/\D/g, '').length;
  const ems = digits * DIGIT_WIDTH + (text.length - digits) * SEPARATOR_WIDTH;
  const paddingRight = hasClear ? CLEAR_WIDTH : 0;
  const room = fieldWidth - paddingRight;
  const fontSize = Math.min(StyleConstants.textMax, room > 0 ? Math.floor(room / ems) : Infinity);
  return {fontSize, paddingRight, paddingLeft: Math.max(0, Math.min(paddingRight, room - ems * fontSize))};
}

/** The amount field of every money screen. */
export function MoneyInput(props: MoneyInputProps) {
  const {theme = getCurrentTheme(), title, currency, placeholder, disabled} = props;
  const {showCurrency = true, canDelete = true, showDelete} = props;
  const palette = THEME_PALETTES[theme];
  const {inputRef, value, isFocus, clear, handlers} = useMoneyText(props);
  const [fieldWidth, setFieldWidth] = useState(0);

  const isWhole = takesWholeNumbers(props);
  const zero = isWhole ? '0' : '0.00';
  const currencyNote = showCurrency && currency ? ` (${currency})` : '';
  const enableClear = value !== '';
  const hasClear = !disabled && (showDelete || (canDelete && isFocus && enableClear));

  return (
    <View style={[styles.box, props.style]}>
      {!!title && (
        <View style={[styles.row, styles.head, props.headStyle]}>
          <Text style={[styles.title, {color: palette.txtDarkColor}]}>
            {title}
            <Text style={{color: palette.txtGrayColor}}>{currencyNote}</Text>
          </Text>
          {props.moreDetail}
        </View>
      )}
      <View style={styles.row}>
        <View style={styles.field} onLayout={({nativeEvent}) => setFieldWidth(nativeEvent.layout.width)}>
          <TextInput
            ref={inputRef}
            {...handlers}
            aria-label={(title || t('page.Common_Amount')) + currencyNote}
            aria-placeholder={placeholder}
            accessibilityHint={placeholder}
            value={value}
            readOnly={disabled}
            autoFocus={props.autoFocus}
            inputMode={isWhole ? 'numeric' : 'decimal'}
            enterKeyHint="done"
            autoComplete="off"
            autoCorrect={false}
            placeholder={placeholder ? '' : zero}
            placeholderTextColor={palette.txtTipColor}
            style={[styles.input, fit(value, fieldWidth, hasClear), {color: disabled ? 'black' : palette.txtDarkColor}]}
          />
          {/* Taps pass through it to the input. */}
          {!!placeholder && !value && !isFocus && (
            <View aria-hidden style={[StyleSheet.absoluteFill, styles.place, hasClear && styles.besideClear]}>
              <Text numberOfLines={3} style={styles.placeText}>
                {placeholder}
              </Text>
            </View>
          )}
          {hasClear && <ClearButton iconSize={20} onPress={clear} style={styles.clear} />}
        </View>
        {props.right}
      </View>
      <View style={[styles.line, {backgroundColor: palette.lineColor_01}, props.lineStyle]} />
    </View>
  );
}

const styles = StyleSheet.create({
  box: {width: '100%', paddingHorizontal: StyleConstants.designSpace},
  row: {flexDirection: 'row', alignItems: 'center'},
  head: {paddingTop: 12},
  title: {flexShrink: 1, fontSize: StyleConstants.textBig},
  field: {flex: 1, height: 75, justifyContent: 'center'},
  input: {flex: 1, paddingVertical: 0, textAlign: 'center'},
  place: {justifyContent: 'center', pointerEvents: 'none'},
  besideClear: {paddingHorizontal: CLEAR_WIDTH},
  placeText: {fontSize: 16, color: '#8D8F99', textAlign: 'center'},
  clear: {position: 'absolute', right: 0},
  line: {height: 1},
});
