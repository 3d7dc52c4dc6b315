import {StyleSheet, View} from 'react-native';
import {THEME_PALETTES} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {SwitchSides, type SwitchProps} from './SwitchSides';
import {useFollowingState} from './useFollowingState';

/** A choice between two tabs. It follows `defaultIndex` only when that changes. */
export function TabSwitch(props: SwitchProps) {
  const [currentIndex, setCurrentIndex] = useFollowingState(props.defaultIndex, 0);
  const {themeColor, txtGrayColor} = THEME_PALETTES[props.theme];
  const selectedTitle = {color: themeColor, fontSize: StyleConstants.textBig};
  const otherTitle = {color: txtGrayColor, fontSize: StyleConstants.textNormal};
  return (
    <SwitchSides
      {...props}
      style={[styles.row, props.style]}
      currentIndex={currentIndex}
      onSelect={setCurrentIndex}
      sideStyle={styles.tab}
      renderSide={(title, isSelected) => (
        <>
          <Text numberOfLines={1} style={[styles.title, isSelected ? selectedTitle : otherTitle]}>
            {title}
          </Text>
          {isSelected && <View style={[styles.underline, {backgroundColor: themeColor}]} />}
        </>
      )}
    />
  );
}

const styles = StyleSheet.create({
  row: {height: 50, paddingBottom: 5},
  tab: {flexShrink: 1, justifyContent: 'center'},
  title: {paddingHorizontal: StyleConstants.designSpace},
  underline: {position: 'absolute', left: 0, right: 0, bottom: 0, height: 2},
});
