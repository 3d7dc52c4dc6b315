import {StyleSheet} from 'react-native';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {ICONS} from '@/core/look/icons';
import {SvgIcon} from '@/core/look/SvgIcon';
import {popRoute} from '@/core/navigation/navActions';
import {useAppDispatch} from '@/core/store/hooks';
import {ownText} from '@/i18n';

export function BackButton({color, onPress}: {color: string; onPress?: () => void}) {
  const dispatch = useAppDispatch();
  return (
    <DebouncedTouchable
      aria-label={ownText('back')}
      style={styles.button}
      onPress={() => (onPress ? onPress() : dispatch(popRoute()))}
    >
      <SvgIcon name={ICONS.vq_back} size={20} color={color} />
    </DebouncedTouchable>
  );
}

const styles = StyleSheet.create({
  button: {flexShrink: 1, width: 80, height: 45, paddingLeft: 15, flexDirection: 'row', alignItems: 'center'},
});
