import {memo} from 'react';
import {StyleSheet, View} from 'react-native';
import {ChosenCorner} from '@/components/form/ChosenCorner';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {Touchable} from '@/core/look/Touchable';

type OpenMethodSelectorProps = {
  theme: ThemeKey;
  methods: readonly string[];
  selectValue: string;
  callback: (mode: string, index: number) => void;
};

/** Whether the platform opens its pages for phones, or those for a PC. */
export const OpenMethodSelector = memo(function OpenMethodSelector(props: OpenMethodSelectorProps) {
  const {theme, methods, selectValue, callback} = props;
  const {themeColor, bgColor_03, txtGrayColor} = THEME_PALETTES[theme];
  return (
    <View role="radiogroup" style={styles.row}>
      {methods.map((mode, index) => {
        const isChosen = mode === selectValue;
        return (
          <Touchable
            key={mode}
            role="radio"
            aria-checked={isChosen}
            activeOpacity={0.8}
            style={[styles.button, {borderColor: isChosen ? themeColor : bgColor_03}]}
            onPress={() => callback(mode, index)}
          >
            <Text style={[styles.label, {color: isChosen ? themeColor : txtGrayColor}]}>
              {mode === 'M' ? 'Mobile' : 'PC'}
            </Text>
            {isChosen && <ChosenCorner theme={theme} size={20} tickSize={12} />}
          </Touchable>
        );
      })}
    </View>
  );
});

const styles = StyleSheet.create({
  row: {flexDirection: 'row', justifyContent: 'center', gap: 12, marginTop: 15},
  button: {width: 99, height: 32, justifyContent: 'center', borderWidth: 1, borderRadius: 5, overflow: 'hidden'},
  label: {fontSize: StyleConstants.textSmall, textAlign: 'center'},
});
