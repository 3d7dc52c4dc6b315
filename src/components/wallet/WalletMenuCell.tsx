/*
 * Draws one pressable menu row: an icon or picture, a title, and optionally a "HOT" mark, a grey
 * note, an arrow and a dividing line. `WalletMenuCell` takes its colours from the palette of the
 * given theme and hands its whole props to `LeadingIcon`, which chooses between picture and glyph
 * by `isImage`. The row keeps no state of its own.
 */
import {
  Image,
  StyleSheet,
  View,
  type ImageSourcePropType,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {ICONS} from '@/core/look/icons';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';

/**
 * `isImage` tells the two shapes apart. Left out or false, `icon` is a name for `SvgIcon`; true,
 * it is an image source, and `size` and `iconColor` do not apply.
 */
type Glyph = {isImage?: false; icon?: string; size?: number; iconColor?: string};
type Picture = {isImage: true; icon: ImageSourcePropType};

type WalletMenuCellProps = (Glyph | Picture) & {
  theme: ThemeKey;
  title: string;
  isHot?: boolean;
  /** Grey, at the right end. */
  tips?: string;
  /** Shows the arrow. */
  hasNext?: boolean;
  /**
   * Drawn unless it is false. Beside a picture the line starts under the title, at the picture's
   * margin 10 + its width 40 + the title's margin 12 = 62. Otherwise it starts at 15, the left
   * margin of a glyph.
   */
  hasLine?: boolean;
  /** Space above the row. */
  top?: number;
  /** Space below the row. */
  bottom?: number;
  /**
   * Comes last in the row's style list, so it can override the background and even `top` and
   * `bottom`.
   */
  style?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
  /**
   * Without it the row can still be pressed, but nothing happens.
   */
  callback?: () => void;
};

export function WalletMenuCell(props: WalletMenuCellProps) {
  // `hasNext` and `hasLine` default to true, so a caller must pass false to hide them. `isImage`
  // and `icon` stay in `props`, where the union keeps their types tied together.
  const {theme, title, isHot, tips, hasNext = true, hasLine = true, top, bottom, callback} = props;
  const {bgColor_01, txtDarkColor, txtGrayColor, lineColor_01} = THEME_PALETTES[theme];
  return (
    <DebouncedTouchable
      style={[styles.row, {backgroundColor: bgColor_01, marginTop: top, marginBottom: bottom}, props.style]}
      onPress={() => callback?.()}
    >
      <LeadingIcon {...props} />
      <Text numberOfLines={2} style={[styles.title, {color: txtDarkColor}, props.titleStyle]}>
        {title}
      </Text>
      {isHot && <HotMark />}
      <Text numberOfLines={1} style={[styles.tips, {color: txtGrayColor}]}>
        {tips}
      </Text>
      {hasNext && <SvgIcon name={ICONS.vq_next} size={16} color={txtGrayColor} style={styles.arrow} />}
      {hasLine && <View style={[styles.line, {left: props.isImage ? 62 : 15, backgroundColor: lineColor_01}]} />}
    </DebouncedTouchable>
  );
}

function LeadingIcon(props: Glyph | Picture) {
  // This test has to come first: it narrows the union, so that below it `icon` is known to be a
  // name.
  if (props.isImage) return <Image aria-hidden source={props.icon} resizeMode="contain" style={styles.picture} />;
  // With no icon no space is held for one, and the title moves to the left with just its own
  // margin.
  if (!props.icon) return null;
  return <SvgIcon name={props.icon} size={props.size ?? 22} color={props.iconColor} style={styles.glyph} />;
}

function HotMark() {
  return (
    <View style={styles.hot}>
      <Text style={styles.hotText}>HOT</Text>
    </View>
  );
}

/**
 * `tips` is drawn even without a text, because its `flexGrow` fills the free space and pushes the
 * arrow to the right end. `title` and `tips` can both shrink, so a long title does not push the
 * arrow out of the row. `line` is positioned absolutely and takes no room.
 */
const styles = StyleSheet.create({
  row: {height: 67, flexDirection: 'row', alignItems: 'center', paddingRight: StyleConstants.designSpace},
  picture: {width: 40, height: 40, marginLeft: 10},
  glyph: {marginLeft: 15, marginRight: 10},
  title: {flexShrink: 1, marginLeft: 12, fontSize: StyleConstants.textBig},
  hot: {
    width: 40,
    height: 20,
    marginLeft: 5,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 10,
    borderBottomLeftRadius: 2,
    backgroundColor: StyleConstants.redColor,
  },
  hotText: {fontSize: 11, fontWeight: '700', color: StyleConstants.whiteColor},
  tips: {flexGrow: 1, flexShrink: 1, marginLeft: 10, textAlign: 'right', fontSize: StyleConstants.textNormal},
  arrow: {marginLeft: 5},
  line: {position: 'absolute', right: 0, bottom: 0, height: 1},
});
