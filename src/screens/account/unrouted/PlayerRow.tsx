import {StyleSheet, View} from 'react-native';
import {GroupAvatar} from '@/components/people/GroupAvatar';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import type {RootState} from '@/core/store/state';
import {t} from '@/i18n';

export type FoundPlayer = RootState['contacts']['playersList'][number];

export function PlayerRow({theme, player, height}: {theme: ThemeKey; player: FoundPlayer; height: number}) {
  const {bgColor_01, lineColor_01, txtDarkColor, txtGrayColor} = THEME_PALETTES[theme];
  return (
    <View style={[styles.row, {height, backgroundColor: bgColor_01, borderBottomColor: lineColor_01}]}>
      <GroupAvatar avatars={player.AvatarId} size={height * 0.65} />
      <View style={styles.texts}>
        <Text numberOfLines={1} style={[styles.name, {color: txtDarkColor}]}>
          {player.PlayerName}
        </Text>
        <Text style={[styles.phone, {color: txtGrayColor}]}>{`${t('page.Common_Phone01')}: ${player.PhoneNo}`}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 15, borderBottomWidth: 1},
  texts: {flex: 1, gap: 4},
  name: {fontSize: StyleConstants.textBig},
  phone: {fontSize: StyleConstants.textSmaller},
});
