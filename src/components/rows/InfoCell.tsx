import {
  Image,
  StyleSheet,
  View,
  type ImageSourcePropType,
  type ImageStyle,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';

type InfoCellProps = {
  theme: ThemeKey;
  title?: string;
  detail: string | undefined;
  icon?: ImageSourcePropType;
  /** An action text at the end of the row: the only part that can be pressed. */
  functionTitle?: string;
  callback?: () => void;
  hasLine?: boolean;
  style?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
  detailStyle?: StyleProp<TextStyle>;
  iconStyle?: StyleProp<ImageStyle>;
};

export function InfoCell(props: InfoCellProps) {
  const {theme, title, detail, icon, functionTitle, callback, hasLine = true} = props;
  const palette = THEME_PALETTES[theme];
  const text = [styles.text, {color: palette.txtDarkColor}];
  return (
    <View style={[{backgroundColor: palette.bgColor_01}, props.style]}>
      <View style={styles.row}>
        {!!icon && <Image aria-hidden source={icon} resizeMode="stretch" style={[styles.icon, props.iconStyle]} />}
        {!!title && <Text style={[text, styles.title, props.titleStyle]}>{title}</Text>}
        <Text numberOfLines={3} style={[text, styles.detail, props.detailStyle]}>
          {detail}
        </Text>
        {!!functionTitle && (
          <DebouncedTouchable hitSlop={12} style={styles.action} onPress={() => callback?.()}>
            <Text style={[styles.text, {color: StyleConstants.darkColor}]}>{functionTitle}</Text>
          </DebouncedTouchable>
        )}
      </View>
      {hasLine && <View style={[styles.line, {backgroundColor: palette.lineColor_01}]} />}
    </View>
  );
}

const inset = StyleConstants.designSpace;

const styles = StyleSheet.create({
  row: {minHeight: 55, paddingVertical: 16.5, paddingHorizontal: inset, flexDirection: 'row', alignItems: 'center'},
  icon: {width: 120, height: 35, marginRight: inset},
  text: {fontSize: StyleConstants.textBig, lineHeight: 22},
  title: {maxWidth: '50%', marginRight: inset},
  detail: {flex: 1},
  action: {marginLeft: 5},
  line: {height: 1, marginLeft: inset},
});
