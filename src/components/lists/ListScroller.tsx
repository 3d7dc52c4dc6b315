import type {Ref} from 'react';
import {ScrollView, type ScrollViewProps} from 'react-native';

/**
 * The scroll view under a long list. A browser reports the end of scrolling a moment late, and as the offset 0 if
 * another screen has come in front by then: the list would draw its first rows, and be blank on the way back.
 */
export function ListScroller({onScroll, ...props}: ScrollViewProps & {ref?: Ref<ScrollView>}) {
  return (
    <ScrollView
      keyboardShouldPersistTaps="handled"
      scrollEventThrottle={1}
      {...props}
      onScroll={(event) => {
        if (event.nativeEvent.layoutMeasurement.height > 0) onScroll?.(event);
      }}
    />
  );
}
