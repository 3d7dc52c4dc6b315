import type {ReactNode} from 'react';
import {View, type StyleProp, type ViewStyle} from 'react-native';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {Touchable} from '@/core/look/Touchable';
import {t} from '@/i18n';

export type SwitchSide = 0 | 1;

export type SwitchProps = {
  theme: ThemeKey;
  /** The two titles; "Mobile" and "Email" by default. */
  selArr?: readonly string[];
  defaultIndex?: number;
  /** 0 locks the left side, 1 the right, 2 both. */
  disabledIndex?: number;
  /** Also called for the side that is selected already. */
  callback?: (index: SwitchSide) => void;
  style?: StyleProp<ViewStyle>;
};

type SwitchSidesProps = SwitchProps & {
  currentIndex: number;
  onSelect: (index: SwitchSide) => void;
  sideStyle: StyleProp<ViewStyle>;
  renderSide: (title: string | undefined, isSelected: boolean, index: SwitchSide) => ReactNode;
};

const SIDES = [0, 1] as const;
const BOTH_SIDES = 2;

/** What the two-way switches share: everything but their looks and when they follow `defaultIndex`. */
export function SwitchSides({
  theme,
  selArr = [t('page.Common_Phone'), t('page.Common_Email')],
  disabledIndex,
  callback,
  style,
  currentIndex,
  onSelect,
  sideStyle,
  renderSide,
}: SwitchSidesProps) {
  return (
    <View role="tablist" style={[{flexDirection: 'row', backgroundColor: THEME_PALETTES[theme].bgColor_01}, style]}>
      {SIDES.map((index) => (
        <Touchable
          key={index}
          role="tab"
          aria-selected={index === currentIndex}
          disabled={disabledIndex === index || disabledIndex === BOTH_SIDES}
          activeOpacity={0.8}
          onPress={() => {
            onSelect(index);
            callback?.(index);
          }}
          style={sideStyle}
        >
          {renderSide(selArr[index], index === currentIndex, index)}
        </Touchable>
      ))}
    </View>
  );
}
