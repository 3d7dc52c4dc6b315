import {PageScroller, type PageScrollerProps} from '../page/PageScroller';

/**
 * The scroll view under a long list. A browser reports the end of scrolling a moment late, and as the offset 0 if
 * another screen has come in front by then: the list would draw its first rows, and be blank on the way back.
 */
export function ListScroller({onScroll, ...props}: PageScrollerProps) {
  return (
    <PageScroller
      scrollEventThrottle={1}
      {...props}
      onScroll={(event) => {
        if (event.nativeEvent.layoutMeasurement.height > 0) onScroll?.(event);
      }}
    />
  );
}
