import {useImperativeHandle, useLayoutEffect, useRef} from 'react';
import {View, type ViewInstance} from 'react-native';
import type {OrderedViewProps} from './OrderedView.types';

/** A row that a list reuses. Such rows lie in the page in any order, which the Tab key and screen readers would follow. */
export function OrderedView({ref, index, ...props}: OrderedViewProps) {
  const view = useRef<ViewInstance>(null);
  useImperativeHandle<ViewInstance | null, ViewInstance | null>(ref, () => view.current, []);
  useLayoutEffect(() => {
    const element: unknown = view.current;
    if (!(element instanceof HTMLElement)) return;
    element.parentElement?.style.setProperty('reading-flow', 'source-order');
    // Or the browser would scroll after a row that it had in view and that is now used elsewhere.
    element.style.overflowAnchor = 'none';
    element.style.setProperty('reading-order', String(index));
  }, [index]);
  return <View {...props} ref={view} />;
}
