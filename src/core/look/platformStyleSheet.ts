import {StyleSheet, type ImageStyle, type TextStyle, type ViewStyle} from 'react-native';
import {DeviceInfo} from '@/core/basics/deviceInfo';

type Style = ViewStyle | TextStyle | ImageStyle;
type StyleFunction = (...values: never[]) => Style;
type PlatformStyle = Style & {ios?: Style; android?: Style};
type StyleMap = Record<string, PlatformStyle | StyleFunction>;

type Sheet<Styles> = {
  readonly [Name in keyof Styles]: Styles[Name] extends StyleFunction
    ? Styles[Name]
    : Omit<Styles[Name], 'ios' | 'android'>;
};

/**
 * A style may hold an `ios` and an `android` part; a field given outside them wins.
 * A function, such as `(theme: ThemeKey) => ({…})`, goes into the sheet as it is.
 */
function create<Styles extends StyleMap>(styles: Styles & StyleMap): Sheet<Styles>;
function create(styles: StyleMap): object {
  const functions: Record<string, StyleFunction> = {};
  const records: Record<string, Style> = {};
  for (const [name, style] of Object.entries(styles)) {
    if (typeof style === 'function') {
      functions[name] = style;
    } else {
      const {ios, android, ...shared} = style;
      records[name] = {...(DeviceInfo.deviceOS === 'ios' ? ios : android), ...shared};
    }
  }
  return {...StyleSheet.create(records), ...functions};
}

export const PlatformStyleSheet = {...StyleSheet, create};
