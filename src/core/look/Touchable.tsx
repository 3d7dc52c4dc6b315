import type {Ref} from 'react';
import {Pressable, type TouchableOpacityProps, type ViewInstance, type ViewProps} from 'react-native';

export type TouchableProps = Omit<TouchableOpacityProps, 'style'> &
  Pick<ViewProps, 'style' | 'tabIndex'> & {ref?: Ref<ViewInstance>};

/**
 * For a touchable that holds other controls, which a button would hide from screen readers. Keyboards and screen
 * readers pass over it, so one of the controls inside must do the same thing.
 */
export const FOR_POINTERS_ONLY = {role: 'none', accessible: false, tabIndex: -1} as const;

/**
 * Pales while it is pressed, and takes every press: for keys, tabs and the like. The rest uses `DebouncedTouchable`.
 * It stands in for `TouchableOpacity`, which on phones does not pass `role` on to screen readers.
 */
export function Touchable({role = 'button', activeOpacity = 0.2, style, ...props}: TouchableProps) {
  return <Pressable {...props} role={role} style={({pressed}) => [style, pressed && {opacity: activeOpacity}]} />;
}
