import {View, type GestureResponderEvent, type ViewProps} from 'react-native';

/** A browser makes no click of a finger that shares the glass with another, so each key is clicked as it is touched. */
function clickTouched({target}: {target: unknown}) {
  if (target instanceof Element) target.closest<HTMLElement>('[role=button]')?.click();
}

/** And not once more where the finger was alone. */
const preventClick = (event: GestureResponderEvent) => event.preventDefault();

export const KeyPlate = (props: ViewProps) => <View {...props} onTouchStart={clickTouched} onTouchEnd={preventClick} />;

export const useKey = (_press: () => void) => ({ref: undefined, isHeld: false});
