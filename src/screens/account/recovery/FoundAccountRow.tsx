import {StyleSheet, View} from 'react-native';
import {ICONS} from '../../../core/look/icons';
import {THEME_PALETTES, type ThemeKey} from '../../../core/look/palettes';
import {StyleConstants} from '../../../core/look/styleConstants';
import {SvgIcon} from '../../../core/look/SvgIcon';
import {Text} from '../../../core/look/Text';
import {Touchable} from '../../../core/look/Touchable';
import type {FoundAccount} from './recoveryParams';

type FoundAccountRowProps = {
  theme: ThemeKey;
  account: FoundAccount;
  isSelected: boolean;
  hasLine: boolean;
  onPress: () => void;
};

export function FoundAccountRow({theme, account, isSelected, hasLine, onPress}: FoundAccountRowProps) {
  const {bgColor_01, lineColor_01, themeColor, txtDarkColor} = THEME_PALETTES[theme];
  return (
    <View style={[styles.box, {backgroundColor: bgColor_01}]}>
      <Touchable role="radio" aria-checked={isSelected} activeOpacity={0.8} onPress={onPress} style={styles.row}>
        <View
          style={[styles.mark, isSelected ? {backgroundColor: themeColor} : [styles.ring, {borderColor: lineColor_01}]]}
        >
          {isSelected && <SvgIcon name={ICONS.vq_select} size={16} />}
        </View>
        <Text numberOfLines={1} style={[styles.name, {color: txtDarkColor}]}>
          {account.FullName ? `${account.UID} (${account.FullName})` : account.UID}
        </Text>
      </Touchable>
      {hasLine && <View style={[styles.line, {backgroundColor: lineColor_01}]} />}
    </View>
  );
}

const styles = StyleSheet.create({
  box: {height: 55},
  row: {height: 54, flexDirection: 'row', alignItems: 'center', paddingHorizontal: StyleConstants.designSpace_Big},
  mark: {width: 24, height: 24, borderRadius: 12, alignItems: 'center', justifyContent: 'center'},
  ring: {borderWidth: 2},
  name: {flex: 1, marginLeft: 15, fontSize: StyleConstants.textNormal},
  line: {height: 1, marginLeft: 54},
});
