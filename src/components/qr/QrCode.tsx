import {memo, useMemo} from 'react';
import {StyleSheet, View, type ImageURISource} from 'react-native';
import Svg, {Path} from 'react-native-svg';
import {encode} from 'uqr';
import {ImageWithPlaceholder} from '@/components/images/ImageWithPlaceholder';
import {StyleConstants} from '@/core/look/styleConstants';
import {t} from '@/i18n';

type QrCodeProps = {
  value: string;
  /** Width and height, with a narrow white edge. */
  size: number;
  /** A picture over the centre. */
  logo?: ImageURISource | number;
  logoSize?: number;
  logoRadius?: number;
};

/** One stroke for each run of dark squares. */
function strokesOf(rows: boolean[][]) {
  let path = '';
  rows.forEach((row, y) =>
    row.forEach((isDark, x) => {
      if (isDark && !row[x - 1]) path += `M${x} ${y + 0.5}`;
      if (isDark && !row[x + 1]) path += `H${x + 1}`;
    }),
  );
  return path;
}

export const QrCode = memo(function QrCode({value, size, logo, logoSize = size / 5, logoRadius = 0}: QrCodeProps) {
  const hasLogo = logo !== undefined;
  const {side, strokes} = useMemo(() => {
    // The strongest correction makes up for what a logo hides.
    const code = encode(value, {ecc: hasLogo ? 'H' : 'M', border: 1});
    return {side: code.size, strokes: strokesOf(code.data)};
  }, [value, hasLogo]);

  return (
    <View accessible role="img" aria-label={t('page.Common_Code')} style={[styles.ground, {width: size, height: size}]}>
      <Svg width={size} height={size} viewBox={`0 0 ${side} ${side}`}>
        {/* A little wider than a square, or seams would show between the rows. */}
        <Path d={strokes} stroke="#000000" strokeWidth={1.04} />
      </Svg>
      {hasLogo && (
        <View style={[styles.logo, {borderRadius: logoRadius && logoRadius + LOGO_EDGE}]}>
          <ImageWithPlaceholder source={logo} style={{width: logoSize, height: logoSize, borderRadius: logoRadius}} />
        </View>
      )}
    </View>
  );
});

const LOGO_EDGE = 2;

const styles = StyleSheet.create({
  ground: {alignItems: 'center', justifyContent: 'center', backgroundColor: StyleConstants.whiteColor},
  logo: {position: 'absolute', padding: LOGO_EDGE, backgroundColor: StyleConstants.whiteColor},
});
