import {View} from 'react-native';
import {ICONS} from '@/core/look/icons';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import {Touchable} from '@/core/look/Touchable';
import type {FoundAccount} from './recoveryParams';
import {UidChooseStyles} from './uidChooseStyles';

type FoundAccountRowProps = {
  theme: ThemeKey;
  account: FoundAccount;
  isSelected: boolean;
  hasLine: boolean;
  onPress: () => void;
};

export function FoundAccountRow({theme, account, isSelected, hasLine, onPress}: FoundAccountRowProps) {
  const {bgColor_01, lineColor_01, themeColor, btnColor, txtDarkColor} = THEME_PALETTES[theme];
  return (
    <View style={[UidChooseStyles.box, {backgroundColor: bgColor_01}]}>
      <Touchable
        role="radio"
        aria-checked={isSelected}
        activeOpacity={0.8}
        onPress={onPress}
        style={UidChooseStyles.row}
      >
        <View
          style={[
            UidChooseStyles.mark,
            isSelected ? {backgroundColor: themeColor} : [UidChooseStyles.ring, {borderColor: lineColor_01}],
          ]}
        >
          {isSelected && <SvgIcon name={ICONS.vq_select} size={16} color={btnColor} />}
        </View>
        <Text numberOfLines={1} style={[UidChooseStyles.name, {color: txtDarkColor}]}>
          {account.FullName ? `${account.UID} (${account.FullName})` : account.UID}
        </Text>
      </Touchable>
      {hasLine && <View style={[UidChooseStyles.line, {backgroundColor: lineColor_01}]} />}
    </View>
  );
}
