/*
 * Draws a bank's logo, either at the caller's own size and shape or as a small themed circle. The
 * circle hands its source to the plain logo and listens for a load failure, after which it puts a
 * default picture in place of the source.
 */
import {useState} from 'react';
import {Image, StyleSheet, View, type ImageSourcePropType, type StyleProp, type ViewStyle} from 'react-native';
import {IMAGES} from '@/core/look/images';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {emptyTile} from './bankHelper';

export const ROUND_LOGO_SIZE = 40;

type BankLogoProps = {
  source: ImageSourcePropType | undefined;
  style: StyleProp<ViewStyle>;
  /** The picture could not be read. */
  onError?: () => void;
};

/** A logo over the empty tile. `style` gives it its size and shape. */
export function BankLogo({source, style, onError}: BankLogoProps) {
  return (
    <View aria-hidden style={[styles.box, style]}>
      <Image source={emptyTile()} resizeMode="stretch" style={styles.fill} />
      {!!source && <Image source={source} resizeMode="contain" onError={onError} style={styles.fill} />}
    </View>
  );
}

/**
 * What failed is kept by address and not as a flag, so a row that is handed another source tries
 * that one afresh.
 */
export function RoundBankLogo({theme, source}: {theme: ThemeKey; source: BankLogoProps['source']}) {
  // The pack has no logo for some banks.
  const [missing, setMissing] = useState<string>();
  // Sources are compared by content, so an equal object built in a later render still counts as
  // the failed one. An undefined source stringifies to undefined, which equals the initial
  // `missing`, so the default picture shows at once.
  const address = JSON.stringify(source);
  return (
    <BankLogo
      source={address === missing ? IMAGES.vq_bank_default : source}
      style={[styles.round, {borderColor: THEME_PALETTES[theme].lineColor_01}]}
      onError={() => setMissing(address)}
    />
  );
}

const styles = StyleSheet.create({
  box: {overflow: 'hidden'},
  fill: {position: 'absolute', width: '100%', height: '100%'},
  round: {width: ROUND_LOGO_SIZE, height: ROUND_LOGO_SIZE, borderRadius: ROUND_LOGO_SIZE / 2, borderWidth: 1},
});
