import type {Ref} from 'react';
import {TouchableOpacity, type TouchableOpacityProps, type View} from 'react-native';
import {acceptPress} from './pressFilter';

export type DebouncedTouchableProps = TouchableOpacityProps & {
  /** A press less than this many milliseconds after the last accepted one, anywhere in the app, is dropped. */
  minTime?: number;
  ref?: Ref<View>;
};

/** On phones `TouchableOpacity` drops `role` and passes on only the older property, which knows fewer roles. */
const PHONE_ROLES = ['link', 'tab', 'checkbox', 'radio', 'switch', 'menuitem', 'none'] as const;

/** The app's touchable. It is a button to screen readers unless `role` says otherwise. */
export function DebouncedTouchable({minTime, onPress, role = 'button', ...props}: DebouncedTouchableProps) {
  return (
    <TouchableOpacity
      {...props}
      role={role}
      accessibilityRole={PHONE_ROLES.find((known) => known === role) ?? 'button'}
      onPress={(event) => {
        if (acceptPress(minTime)) onPress?.(event);
      }}
    />
  );
}
