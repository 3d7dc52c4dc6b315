// Lays the views out with Yoga, the phone's own layout engine. Only the widths of texts are estimated.
import type {Node} from 'yoga-layout/load';
import {INPUT_VIEW, TEXT_VIEWS, textOf, type NativeView, type Props} from './nativeView';

export type Size = {width: number; height: number};
export type Rectangle = Size & {x: number; y: number};
/** `inParent` is what `onLayout` tells. */
type Placement = {view: NativeView; inParent: Rectangle; inWindow: Rectangle};

type Length = number | `${number}%`;

const SIZES = ['Width', 'Height', 'MinWidth', 'MinHeight', 'MaxWidth', 'MaxHeight', 'FlexBasis'] as const;
const FACTORS = ['Flex', 'FlexGrow', 'FlexShrink', 'AspectRatio'] as const;
const SIDES = ['Left', 'Right', 'Top', 'Bottom', 'Start', 'End'] as const;
const EDGES = ['All', 'Horizontal', 'Vertical', ...SIDES] as const;
const GAPS = {gap: 'All', rowGap: 'Row', columnGap: 'Column'} as const;

const lowerFirst = (name: string) => name.replace(/^./, (first) => first.toLowerCase());
const numberOr = (value: unknown, otherwise: number) => (typeof value === 'number' ? value : otherwise);

/** As a part of the font size. */
function widthOf(letter: string) {
  if (letter > '\u2e80') return 1;
  if (/[il.,:;' |!1tfj]/.test(letter)) return 0.3;
  return /[A-Z]/.test(letter) ? 0.64 : 0.54;
}

export function measureText(view: NativeView, room: number): Size {
  const {text, placeholder, fontSize, lineHeight, numberOfLines, multiline} = view.props;
  const isInput = view.viewName === INPUT_VIEW;
  const shown = isInput ? [text, placeholder, ' '].find((each): each is string => !!each) : textOf(view);
  const size = numberOr(fontSize, 14);
  const widths = (shown ?? '')
    .split('\n')
    .map((line) => [...line].reduce((sum, each) => sum + widthOf(each), 0) * size);
  // A width that was rounded to the pixel must not break the line.
  const lines = widths.reduce((sum, width) => sum + Math.max(1, Math.ceil((width - 0.6) / Math.max(room, 1))), 0);
  const mostLines = numberOr(numberOfLines, 0) || (isInput && !multiline ? 1 : Infinity);
  return {
    width: Math.min(room, Math.ceil(Math.max(...widths))),
    height: Math.min(lines, mostLines) * numberOr(lineHeight, Math.ceil(size * 1.35)),
  };
}

export async function loadLayout(window: Size & {scale: number}, onProblem: (problem: string) => void) {
  const yoga = await import('yoga-layout/load');
  const engine = await yoga.loadYoga();
  const config = engine.Config.create();
  config.setErrata(yoga.Errata.All);
  config.setPointScaleFactor(window.scale);

  function applyStyle(node: Node, props: Props) {
    const length = (name: string, set: (value: Length) => void) => {
      const value = props[name];
      if (value === undefined || value === null) return;
      if (typeof value === 'number' || /^(auto|-?[\d.]+%)$/.test(JSON.stringify(value).slice(1, -1)))
        set(value as Length);
      else onProblem(`A phone does not know the ${name} ${JSON.stringify(value)}`);
    };
    const keyword = <Value>(name: string, known: Record<string, Value | string>, set: (value: Value) => void) => {
      const value = props[name];
      if (typeof value !== 'string') return;
      const key = Object.keys(known).find((each) => each.toLowerCase() === value.replaceAll('-', ''));
      if (key) set(known[key] as Value);
      else onProblem(`A phone does not know the ${name} "${value}"`);
    };

    for (const name of SIZES) length(lowerFirst(name), (value) => node[`set${name}`](value));
    for (const name of FACTORS) length(lowerFirst(name), (value) => node[`set${name}`](Number(value)));
    for (const [name, gutter] of Object.entries(GAPS)) length(name, (value) => node.setGap(yoga.Gutter[gutter], value));
    for (const side of SIDES) length(lowerFirst(side), (value) => node.setPosition(yoga.Edge[side], value));
    length('inset', (value) => node.setPosition(yoga.Edge.All, value));
    for (const edge of EDGES) {
      const ending = edge === 'All' ? '' : edge;
      length(`margin${ending}`, (value) => node.setMargin(yoga.Edge[edge], value));
      length(`padding${ending}`, (value) => node.setPadding(yoga.Edge[edge], value));
      length(`border${ending}Width`, (value) => node.setBorder(yoga.Edge[edge], Number(value)));
    }
    keyword('flexDirection', yoga.FlexDirection, node.setFlexDirection.bind(node));
    keyword('flexWrap', yoga.Wrap, node.setFlexWrap.bind(node));
    keyword('justifyContent', yoga.Justify, node.setJustifyContent.bind(node));
    keyword('alignItems', yoga.Align, node.setAlignItems.bind(node));
    keyword('alignSelf', yoga.Align, node.setAlignSelf.bind(node));
    keyword('alignContent', yoga.Align, node.setAlignContent.bind(node));
    keyword('overflow', yoga.Overflow, node.setOverflow.bind(node));
    keyword('display', yoga.Display, node.setDisplay.bind(node));
    keyword('position', yoga.PositionType, node.setPositionType.bind(node));
  }

  function nodeOf(view: NativeView) {
    const node = engine.Node.create(config);
    applyStyle(node, view.props);
    if (TEXT_VIEWS.includes(view.viewName))
      node.setMeasureFunc((width, mode) => measureText(view, mode === yoga.MeasureMode.Undefined ? Infinity : width));
    // A drawing places its shapes itself.
    else if (!view.viewName.startsWith('RNSVG')) adopt(node, view.children);
    return node;
  }

  function adopt(parent: Node, children: NativeView[]) {
    children.forEach((child, index) => parent.insertChild(nodeOf(child), index));
  }

  const placementsIn = (parent: Node, views: NativeView[], origin: {x: number; y: number}): Placement[] =>
    views.slice(0, parent.getChildCount()).flatMap((view, index) => {
      const node = parent.getChild(index);
      const {left: x, top: y, width, height} = node.getComputedLayout();
      const inWindow = {x: origin.x + x, y: origin.y + y, width, height};
      return [{view, inParent: {x, y, width, height}, inWindow}, ...placementsIn(node, view.children, inWindow)];
    });

  return function layOut(views: NativeView[]) {
    const root = engine.Node.create(config);
    adopt(root, views);
    root.calculateLayout(window.width, window.height, yoga.Direction.LTR);
    const placements = placementsIn(root, views, {x: 0, y: 0});
    root.freeRecursive();
    return placements;
  };
}
