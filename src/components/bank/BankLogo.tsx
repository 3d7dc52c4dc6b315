import {Image, StyleSheet, View, type ImageSourcePropType, type StyleProp, type ViewStyle} from 'react-native';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {emptyTile} from './bankHelper';

export const ROUND_LOGO_SIZE = 40;

type BankLogoProps = {source: ImageSourcePropType | undefined; style: StyleProp<ViewStyle>};

/** A logo over the empty tile. `style` gives it its size and shape. */
export function BankLogo({source, style}: BankLogoProps) {
  return (
    <View aria-hidden style={[styles.box, style]}>
      <Image source={emptyTile()} resizeMode="stretch" style={styles.fill} />
      {!!source && <Image source={source} resizeMode="contain" style={styles.fill} />}
    </View>
  );
}

export function RoundBankLogo({theme, source}: {theme: ThemeKey; source: BankLogoProps['source']}) {
  return <BankLogo source={source} style={[styles.round, {borderColor: THEME_PALETTES[theme].lineColor_01}]} />;
}

const styles = StyleSheet.create({
  box: {overflow: 'hidden'},
  fill: {position: 'absolute', width: '100%', height: '100%'},
  round: {width: ROUND_LOGO_SIZE, height: ROUND_LOGO_SIZE, borderRadius: ROUND_LOGO_SIZE / 2, borderWidth: 1},
});
