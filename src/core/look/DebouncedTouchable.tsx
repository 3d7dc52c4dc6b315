import {acceptPress} from './pressFilter';
import {Touchable, type TouchableProps} from './Touchable';

export type DebouncedTouchableProps = TouchableProps & {
  /** A press less than this many milliseconds after the last accepted one, anywhere in the app, is dropped. */
  minTime?: number;
};

/** The app's touchable. It is a button to screen readers unless `role` says otherwise. */
export function DebouncedTouchable({minTime, onPress, ...props}: DebouncedTouchableProps) {
  return (
    <Touchable
      {...props}
      onPress={(event) => {
        if (acceptPress(minTime)) onPress?.(event);
      }}
    />
  );
}
