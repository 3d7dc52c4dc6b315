import {Fragment, type ReactNode} from 'react';
import {StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {AppButton} from '@/core/look/AppButton';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';

export type DialogButtons = {
  /** A button shows only when it has a title. */
  cancelTitle?: string;
  cancelAction?: () => void;
  confirmTitle?: string;
  confirmAction?: () => void;
};

type DialogCardProps = DialogButtons & {
  theme: ThemeKey;
  buttonHeight?: number;
  lineColor?: string;
  confirmColor?: string;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** The card in the middle of a `Backdrop`: its children, and under a line up to two buttons of equal width. */
export function DialogCard({theme, buttonHeight = 55, lineColor, style, children, ...given}: DialogCardProps) {
  const {bgColor_01, lineColor_01, txtDarkColor, txtThemeColor} = THEME_PALETTES[theme];
  const buttons = [
    {title: given.cancelTitle ?? '', action: given.cancelAction, color: txtDarkColor},
    {title: given.confirmTitle ?? '', action: given.confirmAction, color: given.confirmColor ?? txtThemeColor},
  ].filter(({title}) => title);

  return (
    <View style={[styles.card, {backgroundColor: bgColor_01}, style]}>
      {children}
      {buttons.length > 0 && (
        <View style={[styles.buttons, {borderTopColor: lineColor ?? lineColor_01}]}>
          {buttons.map(({title, action, color}, index) => (
            <Fragment key={index}>
              {index > 0 && <View style={{width: 1, backgroundColor: lineColor ?? lineColor_01}} />}
              <AppButton
                title={title}
                theme={theme}
                color={bgColor_01}
                style={[styles.button, {height: buttonHeight}]}
                titleStyle={{color}}
                onPress={() => action?.()}
              />
            </Fragment>
          ))}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: {width: DeviceInfo.isPad ? 480 : '80%', maxHeight: '85%', borderRadius: 8, overflow: 'hidden'},
  buttons: {flexDirection: 'row', borderTopWidth: 1},
  button: {flex: 1, borderRadius: 0},
});
