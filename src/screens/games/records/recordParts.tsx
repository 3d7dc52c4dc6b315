import {Image, StyleSheet, View} from 'react-native';
import {roundPicture} from '@/components/transactions/MovementRow';
import {GameAssets} from '@/core/look/gameAssets';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import type {RecordValues} from './recordValues';

export function RecordPicture({source, isWin}: Pick<RecordValues, 'source' | 'isWin'>) {
  return (
    <View aria-hidden>
      <Image source={GameAssets.getGameRecordIcon(source)} style={roundPicture} />
      {isWin && <Image source={GameAssets.getGameRecordIcon('jilu_ying_logo')} style={styles.badge} />}
    </View>
  );
}

/** Stakes stand in a thin frame, wins without. */
export function Stake({theme, text, size = StyleConstants.textMin}: {theme: ThemeKey; text: string; size?: number}) {
  const {bgColor_03, txtGrayColor} = THEME_PALETTES[theme];
  return (
    <View style={[styles.frame, {borderColor: bgColor_03}]}>
      <Text numberOfLines={1} style={{fontSize: size, color: txtGrayColor}}>
        {text}
      </Text>
    </View>
  );
}

export const withCurrency = (currency: string | null | undefined, amount: string) =>
  currency ? `${currency} ${amount}` : amount;

const styles = StyleSheet.create({
  badge: {position: 'absolute', top: -10, left: 10.5, width: 21, height: 18},
  frame: {paddingHorizontal: 8, paddingVertical: 1, borderWidth: 1, borderRadius: 12},
});
