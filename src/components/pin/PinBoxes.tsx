import {View} from 'react-native';
import {PinKeypadStyles as styles} from './pinKeypadStyles';

type PinBoxesProps = {
  /** Six boxes in one frame, or four that stand apart. */
  length: 4 | 6;
  /** How many digits are typed. The digits themselves are never drawn or announced. */
  filled: number;
  label: string;
};

export function PinBoxes({length, filled, label}: PinBoxesProps) {
  const standApart = length === 4;
  return (
    <View
      accessible
      role="progressbar"
      aria-label={label}
      aria-live="polite"
      aria-valuemin={0}
      aria-valuemax={length}
      aria-valuenow={filled}
      aria-valuetext={`${filled}/${length}`}
      style={standApart ? styles.input_content01 : styles.input_content}
    >
      {Array.from({length}, (_, index) => (
        <View
          key={index}
          style={standApart ? styles.input_children01 : [styles.input_children, index > 0 && styles.input_divider]}
        >
          {index < filled && <View style={styles.input_point} />}
        </View>
      ))}
    </View>
  );
}
