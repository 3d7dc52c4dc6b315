import type {Rectangle} from './layout';
import {flatten, INPUT_VIEW, textOf, type NativeView} from './nativeView';

/** What a user is meant to see or press, in the words of a report. */
function nameOf(view: NativeView) {
  const {viewName, props, handle} = view;
  const words =
    flatten(view)
      .map((inner) => inner.props.accessibilityLabel)
      .find(Boolean) ?? textOf(view);
  if (viewName === 'RCTText') return textOf(view).trim() && `The text "${textOf(view)}"`;
  if (viewName === INPUT_VIEW) return `The input ${JSON.stringify(words || props.placeholder)}`;
  if (/Image|RNSVGSvgView|WebView/.test(viewName)) return `The ${viewName} ${JSON.stringify(props.source ?? words)}`;
  return handle.memoizedProps.onClick ? `The button ${JSON.stringify(words)}` : undefined;
}

/** The browser gives many such views a size that a phone does not. */
export function unsizedViews(view: NativeView, rectangleOf: (view: NativeView) => Rectangle): string[] {
  if (view.props.display === 'none' || view.props.opacity === 0) return [];
  const {width, height} = rectangleOf(view);
  const name = nameOf(view);
  if (name && !(width > 0 && height > 0)) return [`${name} measures ${width} × ${height}`];
  const isLeaf = view.viewName === 'RCTText' || view.viewName.startsWith('RNSVG');
  return isLeaf ? [] : view.children.flatMap((child) => unsizedViews(child, rectangleOf));
}
