import type {StyleProp, ViewStyle} from 'react-native';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {ICONS} from '@/core/look/icons';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {t} from '@/i18n';
import {SkinStyles} from './skinStyles';

/** The round button under a skin. `style` places it. */
export function SkinCloseButton({style, onPress}: {style?: StyleProp<ViewStyle>; onPress: () => void}) {
  return (
    <DebouncedTouchable
      aria-label={t('page.Common_Close')}
      style={[SkinStyles.close_btn, style]}
      onPress={() => onPress()}
    >
      <SvgIcon name={ICONS.vq_close} size={16} color={StyleConstants.whiteColor} />
    </DebouncedTouchable>
  );
}
