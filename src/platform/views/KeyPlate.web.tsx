import {View, type ViewProps} from 'react-native';

const preventClick = (event: Event) => event.preventDefault();

/** A browser makes no click of a finger that shares the glass with another, so each key is clicked as it is touched. */
function clickTouched({target}: {target: unknown}) {
  if (!(target instanceof Element)) return;
  // And not once more where the finger was alone. If the last digit has closed the keypad, that click would fall on what lay
  // below, and only what was touched still hears of the finger.
  target.addEventListener('touchend', preventClick);
  target.closest<HTMLElement>('[role=button]')?.click();
}

export const KeyPlate = (props: ViewProps) => <View {...props} onTouchStart={clickTouched} />;

export const useKey = (_press: () => void) => ({ref: undefined, isHeld: false});
