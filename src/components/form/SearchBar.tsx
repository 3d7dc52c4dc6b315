import {useEffect, useEffectEvent, useState} from 'react';
import {StyleSheet, View, type StyleProp, type TextInputProps, type ViewStyle} from 'react-native';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {ICONS} from '@/core/look/icons';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import {TextInput} from '@/core/look/TextInput';
import {t} from '@/i18n';
import {ClearButton} from './ClearButton';

const REPORT_DELAY = 300;

type FieldProps = Pick<TextInputProps, 'keyboardType'> & {
  theme: ThemeKey;
  placeholder?: string;
  autoFocus?: boolean;
  /** Told the text once typing has paused, and the empty text when the field is cleared. */
  callback?: (text: string) => void;
};

type SearchBarProps = Omit<FieldProps, 'callback'> & {
  style?: StyleProp<ViewStyle>;
  hasScan?: boolean;
  scanCallback?: () => void;
} & (
    | ({canSearch?: true} & Pick<FieldProps, 'callback'>)
    /** Only looks like a field: a tap calls back. */
    | {canSearch: false; callback?: () => void}
  );

export function SearchBar(props: SearchBarProps) {
  const {theme, placeholder, hasScan, scanCallback, style} = props;
  const palette = THEME_PALETTES[theme];
  const glass = <SvgIcon name={ICONS.vq_search} size={18} style={styles.glass} />;

  return (
    <View style={[styles.bar, {backgroundColor: palette.bgColor}, style]}>
      {props.canSearch === false ? (
        <DebouncedTouchable
          aria-label={placeholder || t('page.Common_Search')}
          onPress={() => props.callback?.()}
          style={styles.opener}
        >
          {glass}
          <Text numberOfLines={1} style={[styles.text, {color: palette.txtTipColor}]}>
            {placeholder}
          </Text>
        </DebouncedTouchable>
      ) : (
        <>
          {glass}
          <SearchField {...props} />
        </>
      )}
      {hasScan && (
        <DebouncedTouchable aria-label={t('page.Common_Scan')} onPress={() => scanCallback?.()} style={styles.button}>
          <SvgIcon name={ICONS.vq_nav_scan} size={18} />
        </DebouncedTouchable>
      )}
    </View>
  );
}

function SearchField({theme, placeholder, autoFocus, keyboardType, callback}: FieldProps) {
  const palette = THEME_PALETTES[theme];
  const [typed, setTyped] = useState({text: '', awaitsReport: false});
  const [reported, setReported] = useState('');
  const [isFocus, setIsFocus] = useState(false);

  const report = (text: string) => {
    setReported(text);
    callback?.(text);
  };
  const reportTyped = useEffectEvent(() => report(typed.text));
  useEffect(() => {
    if (!typed.awaitsReport) return;
    const timer = setTimeout(() => reportTyped(), REPORT_DELAY);
    return () => clearTimeout(timer);
  }, [typed]);

  const clear = () => {
    setTyped({text: '', awaitsReport: false});
    report('');
  };

  return (
    <>
      <TextInput
        role="searchbox"
        aria-label={placeholder || t('page.Common_Search')}
        value={typed.text}
        keyboardType={keyboardType}
        autoFocus={autoFocus}
        autoCapitalize="none"
        autoCorrect={false}
        enterKeyHint="search"
        placeholder={placeholder}
        placeholderTextColor={palette.txtTipColor}
        onChangeText={(text) => setTyped({text, awaitsReport: true})}
        onFocus={() => setIsFocus(true)}
        onBlur={() => setIsFocus(false)}
        style={[styles.text, styles.input, {color: palette.txtDarkColor}]}
      />
      {isFocus && !!reported && <ClearButton onPress={clear} style={styles.button} />}
    </>
  );
}

const styles = StyleSheet.create({
  bar: {height: 38, flexDirection: 'row', alignItems: 'center', borderRadius: 5},
  glass: {marginLeft: 10, marginRight: 8},
  opener: {flex: 1, alignSelf: 'stretch', flexDirection: 'row', alignItems: 'center'},
  text: {flex: 1, fontSize: StyleConstants.textSmall},
  input: {alignSelf: 'stretch', padding: 0},
  button: {width: 38, height: 38, alignItems: 'center', justifyContent: 'center'},
});
