import {StyleSheet} from 'react-native';
import {DebouncedTouchable} from '../../core/look/DebouncedTouchable';
import {ICONS} from '../../core/look/icons';
import {SvgIcon} from '../../core/look/SvgIcon';
import {popRoute} from '../../core/navigation/navActions';
import {useAppDispatch} from '../../core/store/hooks';
import {shownLanguage, type LanguageCode} from '../../i18n';

/** Only screen readers say it, and the catalogue has no such text. */
const LABELS: Record<LanguageCode, string> = {
  en: 'Back',
  zh: '返回',
  ms: 'Kembali',
  id: 'Kembali',
  th: 'ย้อนกลับ',
  vi: 'Quay lại',
};

export function BackButton({color, onPress}: {color: string; onPress?: () => void}) {
  const dispatch = useAppDispatch();
  return (
    <DebouncedTouchable
      aria-label={LABELS[shownLanguage()]}
      style={styles.button}
      onPress={() => (onPress ? onPress() : dispatch(popRoute()))}
    >
      <SvgIcon name={ICONS.vq_back} size={20} color={color} />
    </DebouncedTouchable>
  );
}

const styles = StyleSheet.create({
  button: {width: 80, height: 45, paddingLeft: 15, flexDirection: 'row', alignItems: 'center'},
});
