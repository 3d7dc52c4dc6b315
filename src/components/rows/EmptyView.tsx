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
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';

type EmptyViewProps = {
  theme: ThemeKey;
  icon?: ImageSourcePropType;
  content?: string;
  style?: StyleProp<ViewStyle>;
  iconStyle?: StyleProp<ImageStyle>;
  contentStyle?: StyleProp<TextStyle>;
};

/** Stands where a list has nothing to show. */
export function EmptyView({theme, icon, content, style, iconStyle, contentStyle}: EmptyViewProps) {
  const palette = THEME_PALETTES[theme];
  return (
    <View style={[styles.box, {backgroundColor: palette.bgColor_01}, style]}>
      {!!icon && <Image aria-hidden source={icon} resizeMode="contain" style={[styles.icon, iconStyle]} />}
      <Text style={[styles.content, {color: palette.txtGrayColor}, contentStyle]}>{content}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  // Not `flex`, which would overrule the height that a screen gives.
  box: {flexGrow: 1, alignItems: 'center', justifyContent: 'center'},
  icon: {width: 150, height: 108},
  content: {marginTop: 10, marginHorizontal: 15, textAlign: 'center', fontSize: StyleConstants.textNormal},
});
