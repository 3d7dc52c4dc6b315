import {StyleSheet, View, type StyleProp, type TextStyle, type ViewProps, type ViewStyle} from 'react-native';
import {getCurrentTheme} from './currentTheme';
import {DebouncedTouchable} from './DebouncedTouchable';
import {THEME_PALETTES, type ThemeKey} from './palettes';
import {acceptPress} from './pressFilter';
import {StyleConstants} from './styleConstants';
import {SvgIcon} from './SvgIcon';
import {Text} from './Text';

const TYPES = {ACTIVE: 'ACTIVE', DISABLED: 'DISABLED', ALERT: 'ALERT'} as const;

export type AppButtonType = keyof typeof TYPES;

export type AppButtonProps = Pick<ViewProps, 'onLayout' | 'style' | 'testID' | 'aria-label'> & {
  title: string;
  onPress: () => void;
  type?: AppButtonType;
  theme?: ThemeKey;
  /** A background in place of the type's. */
  color?: string;
  /** An entry of `ICONS`. With it the content starts at the left. */
  icon?: string;
  iconSize?: number;
  iconColor?: string;
  iconStyle?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
  /** Presses do nothing while `isRequest` holds. */
  httpMode?: boolean;
  isRequest?: boolean;
  minTime?: number;
};

export function AppButton({
  title,
  onPress,
  type = TYPES.ACTIVE,
  theme = getCurrentTheme(),
  color,
  icon,
  iconSize = 20,
  iconColor,
  iconStyle,
  titleStyle,
  style,
  httpMode = false,
  isRequest = false,
  minTime,
  ...viewProps
}: AppButtonProps) {
  const palette = THEME_PALETTES[theme];
  const backgrounds = {ACTIVE: palette.themeColor, DISABLED: palette.bgColor_03, ALERT: StyleConstants.darkColor};
  const isDisabled = type === TYPES.DISABLED;
  // The dark title that goes with a yellow brand colour could not be read on an alert button.
  const isOnGrey = isDisabled || type === TYPES.ALERT;
  const isBusy = httpMode && isRequest;
  const countPress = () => acceptPress(minTime);

  return (
    <DebouncedTouchable
      {...viewProps}
      activeOpacity={0.8}
      aria-busy={isBusy}
      disabled={isDisabled}
      minTime={minTime}
      onPress={() => {
        if (!isBusy) onPress();
      }}
      style={[styles.button, !!icon && styles.withIcon, {backgroundColor: color ?? backgrounds[type]}, style]}
    >
      {!!icon && <SvgIcon name={icon} size={iconSize} color={iconColor} style={[styles.icon, iconStyle]} />}
      <Text
        numberOfLines={2}
        style={[
          styles.title,
          !!icon && styles.titleAfterIcon,
          {color: isOnGrey ? palette.txtWhiteColor : palette.btnColor},
          titleStyle,
        ]}
      >
        {title}
      </Text>
      {/* A disabled touchable hears nothing, yet a tap on it counts for the press filter like any other. */}
      {isDisabled && <View style={StyleSheet.absoluteFill} onTouchEnd={countPress} onPointerUp={countPress} />}
    </DebouncedTouchable>
  );
}

AppButton.type = TYPES;

const styles = StyleSheet.create({
  button: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', height: 44, borderRadius: 5},
  withIcon: {justifyContent: 'flex-start'},
  icon: {marginLeft: 5},
  title: {flexShrink: 1, paddingHorizontal: 4, fontSize: 16, textAlign: 'center'},
  titleAfterIcon: {marginLeft: 15, paddingLeft: 0, textAlign: 'left'},
});
