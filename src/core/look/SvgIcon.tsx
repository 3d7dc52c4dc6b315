import {memo, useId, useMemo} from 'react';
import {type ColorValue, type StyleProp, View, type ViewStyle} from 'react-native';
import {type JsxAST, parse, SvgAst} from 'react-native-svg';
import {hasIds, uncoloured, withIdPrefix} from './svgText';

type SvgIconProps = {
  /** The SVG document: an entry of `ICONS`, not its key. Without one the icon's place stays empty. */
  name: string | undefined;
  /** Width and height at once; wins over both. */
  size?: number;
  width?: number;
  height?: number;
  /** Replaces the drawing's own colours. */
  color?: ColorValue;
  style?: StyleProp<ViewStyle>;
};

const DEFAULT_SIZE = 24;

// A list draws the same few icons in every row: each document is read once.
const drawings = new Map<string, JsxAST | null>();

function drawingOf(svg: string, instance: string) {
  // A web page shares its ids, and one that lies in a hidden screen cannot be referred to.
  if (hasIds(svg)) return parse(withIdPrefix(svg, instance.replace(/\W/g, '')));
  const drawing = drawings.get(svg) ?? parse(svg);
  drawings.set(svg, drawing);
  return drawing;
}

/** An icon is decoration: what holds it carries the label and takes the press. */
export const SvgIcon = memo(function SvgIcon({name, size, width, height, color, style}: SvgIconProps) {
  const instance = useId();
  const isRecoloured = Boolean(color);
  const drawing = useMemo(
    () => (name ? drawingOf(isRecoloured ? uncoloured(name) : name, instance) : null),
    [name, isRecoloured, instance],
  );
  const box = {width: size ?? width ?? height ?? DEFAULT_SIZE, height: size ?? height ?? width ?? DEFAULT_SIZE};
  return (
    <View aria-hidden style={[{pointerEvents: 'none'}, style]}>
      <SvgAst ast={drawing} override={isRecoloured ? {...box, fill: color} : box} />
    </View>
  );
});
