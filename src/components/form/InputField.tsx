import {useImperativeHandle, useRef, useState, type ReactNode, type Ref} from 'react';
import {
  StyleSheet,
  View,
  type StyleProp,
  type TextInputProps,
  type TextStyle,
  type ViewProps,
  type ViewStyle,
} from 'react-native';
import {getCurrentTheme} from '@/core/look/currentTheme';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {ICONS} from '@/core/look/icons';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import {TextInput} from '@/core/look/TextInput';
import {Touchable} from '@/core/look/Touchable';
import {t} from '@/i18n';
import {KeepFocus} from '@/platform/views/KeepFocus';
import {emptiesHidden, plainKeyboard} from '@/platform/views/keys';
import {ClearButton} from './ClearButton';
import {filterInput, type InputRules} from './inputFilter';
import {useTypedText} from './useTypedText';

const DOTS = '•'.repeat(8);

export type InputFieldHandle = {
  /** Does what the clear button does. */
  onClear: () => void;
};

export type InputFieldProps = InputRules &
  Pick<TextInputProps, 'keyboardType' | 'autoComplete' | 'placeholder' | 'placeholderTextColor'> &
  Pick<TextInputProps, 'editable' | 'onSubmitEditing'> &
  Pick<ViewProps, 'onLayout' | 'style'> & {
    theme?: ThemeKey;
    /** The first text. A changed value replaces the text, unfiltered. */
    defaultValue?: string | null;
    /** Told the filtered text. */
    onChangeText?: (text: string) => void;
    onFocus?: () => void;
    onBlur?: () => void;
    /** The field's name for screen readers, where neither title nor placeholder says it. */
    'aria-label'?: string;
    /** Whether the clear button shows while the field is focused and not empty. */
    canDelete?: boolean;
    /** Shows the text as a line that cannot be changed: grey, or dark with `isDark`. */
    isText?: boolean;
    isDark?: boolean;
    /**
     * A stored secret stands in for the text until the user changes it. The field itself never holds that secret, so that
     * nobody can read it there: it shows dots, and pressing the eye gives the secret up.
     */
    isFilledIn?: boolean;
    /** A right-aligned placeholder that goes when the field is focused. */
    angpaoPlace?: string;
    title?: string;
    titleStyle?: StyleProp<TextStyle>;
    left?: ReactNode;
    /** An area code such as "+60", as a button that calls `selCallback`. */
    leftCode?: string;
    selCallback?: () => void;
    /** An entry of `ICONS`. */
    leftIcon?: string;
    /** A divider before the input. */
    hasLeftLine?: boolean;
    right?: ReactNode;
    /** The line under the field. */
    hasLine?: boolean;
    lineStyle?: StyleProp<ViewStyle>;
    /** For the row inside the box. */
    mainStyle?: StyleProp<ViewStyle>;
    inputStyle?: StyleProp<TextStyle>;
    ref?: Ref<InputFieldHandle>;
  };

/** The labelled one-line field of every form. */
export function InputField({ref, ...props}: InputFieldProps) {
  const {theme = getCurrentTheme(), editable = true, canDelete = true, hasLine = true} = props;
  const {title, angpaoPlace, leftCode, isSecure, isFilledIn = false, isText} = props;
  const placeholder = isFilledIn ? DOTS : props.placeholder;
  const palette = THEME_PALETTES[theme];
  const dark = {color: palette.txtDarkColor};
  const line = {backgroundColor: palette.lineColor_01};

  /** A key will find the text emptied. Whoever comes back to a secret expects that, and nobody who goes on typing. */
  const isToBeEmptied = useRef(false);
  function keepHidden(typed: string, hidden: string) {
    // A slow phone takes another key before it hides the text. Of two letters one may have been deleted.
    const isEmptied = isToBeEmptied.current && typed.length === 1 && hidden.length !== 2;
    if (typed.length < 2) isToBeEmptied.current = false;
    return isEmptied ? hidden + typed : typed;
  }

  // Nobody spells a word in a code.
  const {maxLength, ...rules} = props;
  const isCode = Boolean(props.reg || isSecure || props.isRefused || props.read);
  const {value, isFocus, change, field} = useTypedText({
    defaultValue: props.defaultValue,
    maxLength: isCode ? undefined : maxLength,
    filter: (typed, previous) => filterInput(keepHidden(typed, previous), previous, isCode ? props : rules),
    onChangeText: props.onChangeText,
  });
  const [hidesTyped, setHidesTyped] = useState(true);
  const isSecureOn = hidesTyped || isFilledIn;
  const isHidden = isSecure && isSecureOn;
  const enableClear = !!value || isFilledIn;

  const onClear = () => change('');
  const pressEye = () => {
    if (isFilledIn) onClear();
    isToBeEmptied.current = emptiesHidden() && isFocus && !isSecureOn;
    setHidesTyped(!isSecureOn);
  };
  useImperativeHandle(ref, () => ({onClear}));

  const fixedText = (
    <Text
      numberOfLines={1}
      style={[styles.fixedText, props.isDark ? dark : {color: palette.txtGrayColor}, props.inputStyle]}
    >
      {props.defaultValue}
    </Text>
  );

  // An input keeps its placeholder to one line, which a title leaves too short on a narrow phone.
  const drawsPlaceholder = Boolean(angpaoPlace || title);
  const drawnPlaceholder = angpaoPlace ? !isFocus && angpaoPlace : title && placeholder;
  const placeholderColor = isFilledIn ? palette.txtDarkColor : (props.placeholderTextColor ?? palette.txtTipColor);
  const {fontSize = StyleConstants.textNormal, textAlign} = StyleSheet.flatten(props.inputStyle) ?? {};

  const input = (
    <View style={[styles.field, !editable && styles.deaf]}>
      <TextInput
        {...field}
        aria-label={props['aria-label'] || title || props.placeholder || angpaoPlace}
        readOnly={!editable}
        keyboardType={props.keyboardType ?? (isCode ? plainKeyboard(isHidden) : undefined)}
        autoComplete={props.autoComplete}
        secureTextEntry={isHidden}
        autoCapitalize="none"
        autoCorrect={false}
        placeholder={angpaoPlace ? undefined : placeholder}
        placeholderTextColor={drawsPlaceholder ? 'transparent' : placeholderColor}
        onSubmitEditing={props.onSubmitEditing}
        onFocus={() => {
          field.onFocus();
          props.onFocus?.();
        }}
        onBlur={() => {
          field.onBlur();
          isToBeEmptied.current = false;
          props.onBlur?.();
        }}
        style={[styles.input, dark, props.inputStyle]}
      />
      {/* Taps pass through it to the input. */}
      {!!drawnPlaceholder && !value && (
        <View aria-hidden style={[StyleSheet.absoluteFill, styles.deaf, styles.place]}>
          <Text
            numberOfLines={2}
            style={{color: placeholderColor, fontSize, textAlign: angpaoPlace ? 'right' : textAlign}}
          >
            {drawnPlaceholder}
          </Text>
        </View>
      )}
    </View>
  );

  return (
    <View onLayout={props.onLayout} style={[styles.box, props.style]}>
      <View style={[styles.row, props.mainStyle]}>
        {props.left}
        {!!leftCode && (
          <DebouncedTouchable onPress={() => props.selCallback?.()} style={styles.code}>
            <Text style={[styles.text, dark]}>{leftCode}</Text>
            <SvgIcon name={ICONS.vq_drop_sel} size={14} />
          </DebouncedTouchable>
        )}
        {!!props.leftIcon && <SvgIcon name={props.leftIcon} size={32} style={styles.icon} />}
        {!!title && (
          <Text numberOfLines={2} style={[styles.text, styles.title, dark, props.titleStyle]}>
            {title}
          </Text>
        )}
        {props.hasLeftLine && <View style={[styles.divider, line]} />}
        {isText ? fixedText : input}
        {canDelete && editable && !isText && isFocus && enableClear && <ClearButton onPress={onClear} />}
        {isSecure && <EyeButton isHidden={isSecureOn} onPress={pressEye} />}
        {props.right}
      </View>
      {hasLine && <View style={[styles.line, line, props.lineStyle]} />}
    </View>
  );
}

InputField.type = 'number-pad' as const;

function EyeButton({isHidden, onPress}: {isHidden: boolean; onPress: () => void}) {
  return (
    <KeepFocus>
      <Touchable
        aria-label={t(isHidden ? 'page.Common_Show' : 'page.Common_Hidden')}
        onPress={onPress}
        style={styles.eye}
      >
        <SvgIcon name={isHidden ? ICONS.vq_secure_off : ICONS.vq_secure_on} size={24} />
      </Touchable>
    </KeepFocus>
  );
}

const styles = StyleSheet.create({
  box: {height: 55},
  row: {flex: 1, flexDirection: 'row', alignItems: 'center'},
  text: {fontSize: StyleConstants.textNormal},
  code: {alignSelf: 'stretch', flexDirection: 'row', alignItems: 'center', gap: 4, paddingRight: 10},
  icon: {marginRight: 8},
  title: {maxWidth: '45%', marginRight: 10},
  divider: {width: 1, height: 20, marginRight: 10},
  field: {flex: 1, alignSelf: 'stretch'},
  deaf: {pointerEvents: 'none'},
  input: {flex: 1, padding: 0, fontSize: StyleConstants.textNormal},
  fixedText: {flex: 1, fontSize: StyleConstants.textNormal},
  place: {justifyContent: 'center'},
  eye: {width: 40, height: 45, alignItems: 'center', justifyContent: 'center'},
  line: {height: 1},
});
