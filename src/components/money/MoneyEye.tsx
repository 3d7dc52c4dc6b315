import type {StyleProp, ViewStyle} from 'react-native';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {ICONS} from '@/core/look/icons';
import {SvgIcon} from '@/core/look/SvgIcon';
import {t} from '@/i18n';

type MoneyEyeProps = {
  showMoney: boolean;
  size?: number;
  color: string;
  style?: StyleProp<ViewStyle>;
  onPress: () => void;
};

/** Shows and hides the balances. */
export function MoneyEye({showMoney, size = 24, color, style, onPress}: MoneyEyeProps) {
  return (
    <DebouncedTouchable
      role="switch"
      aria-label={t('page.Wallet_Amount_All')}
      aria-checked={showMoney}
      hitSlop={10}
      onPress={() => onPress()}
      style={style}
    >
      <SvgIcon name={showMoney ? ICONS.vq_secure_on : ICONS.vq_secure_off} size={size} color={color} />
    </DebouncedTouchable>
  );
}
