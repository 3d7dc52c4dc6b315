import type {Ref} from 'react';
import {Text as NativeText, type TextInstance, type TextProps} from 'react-native';
import {textDefaults} from '@/platform/views/textDefaults';

/** Text in the app's font. Rows have fixed heights, so the system's font scaling is off. */
export function Text({style, ...props}: TextProps & {ref?: Ref<TextInstance>}) {
  return <NativeText {...props} allowFontScaling={false} style={[textDefaults.text, style]} />;
}
