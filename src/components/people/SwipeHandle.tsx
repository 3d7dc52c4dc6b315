import {useState, type Ref} from 'react';
import {StyleSheet, type ViewInstance} from 'react-native';
import {useLocale} from '@/core/language/useLocale';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {Touchable} from '@/core/look/Touchable';
import {t} from '@/i18n';

type SwipeHandleProps = {ref: Ref<ViewInstance>; theme: ThemeKey; isOpen: boolean; onPress: () => void};

/** Opens a swipe row for those who cannot swipe. Screen readers find it; it is seen only while it has the focus. */
export function SwipeHandle({ref, theme, isOpen, onPress}: SwipeHandleProps) {
  const [hasFocus, setFocus] = useState(false);
  const palette = THEME_PALETTES[theme];
  // Rows are drawn again only when their own data changes.
  useLocale();
  const label = t('page.Common_More');
  return (
    <Touchable
      ref={ref}
      aria-label={label}
      aria-expanded={isOpen}
      style={[styles.handle, hasFocus ? {backgroundColor: palette.bgColor} : styles.unseen]}
      onFocus={() => setFocus(true)}
      onBlur={() => setFocus(false)}
      onPress={onPress}
    >
      {hasFocus && <Text style={[styles.label, {color: palette.txtDarkColor}]}>{label}</Text>}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  handle: {position: 'absolute', top: 0, bottom: 0, right: 0, justifyContent: 'center'},
  unseen: {width: 1},
  label: {paddingHorizontal: StyleConstants.designSpace, fontSize: StyleConstants.textSmall},
});
