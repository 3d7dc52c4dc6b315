import {memo} from 'react';
import {StyleSheet, type StyleProp, type ViewStyle} from 'react-native';
import {useLocale} from '@/core/language/useLocale';
import {ICONS} from '@/core/look/icons';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Touchable} from '@/core/look/Touchable';
import {t} from '@/i18n';
import {KeepFocus} from '@/platform/views/KeepFocus';
import {SKIPPED_BY_TAB_KEY} from '@/platform/views/keys';

type ClearButtonProps = {onPress: () => void; iconSize?: number; style?: StyleProp<ViewStyle>};

/**
 * Empties a field. It shows only while its field has the focus, so it never takes the focus itself: neither from a
 * press nor from the tab key. It is part of typing, and so not held back by the press filter.
 */
export const ClearButton = memo(function ClearButton({onPress, iconSize = 18, style}: ClearButtonProps) {
  useLocale();
  return (
    <KeepFocus>
      <Touchable
        aria-label={t('page.Common_Delete')}
        tabIndex={SKIPPED_BY_TAB_KEY}
        onPress={() => onPress()}
        style={[styles.button, style]}
      >
        <SvgIcon name={ICONS.vq_input_del} size={iconSize} />
      </Touchable>
    </KeepFocus>
  );
});

const styles = StyleSheet.create({button: {width: 45, height: 45, alignItems: 'center', justifyContent: 'center'}});
