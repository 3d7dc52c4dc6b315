import {measureText, type Rectangle} from './layout';
import {flatten, INPUT_VIEW, textOf, type NativeView} from './nativeView';

export type Circle = {x: number; y: number; radius: number};

/** "1,494.00", "0.5%" and what is not known yet. */
const AMOUNT = /\d\.\d|\d%|--/;
/** "No.: O1", "Remaining times: 4" and the number of a bank account. */
const DETAIL = /[:：].*\d|\d{4} \d{4}/;
/** Smaller ones are no codes to scan. */
const SMALLEST_CODE = 100;
const LARGEST_MARK = 30;
const LOWEST_ROW = 50;

/** What is only touched can still be read and pressed. */
const TOUCH = 2;

const isUnder = ({x, y, radius}: Circle, box: Rectangle) =>
  Math.hypot(Math.max(box.x - x, 0, x - box.x - box.width), Math.max(box.y - y, 0, y - box.y - box.height)) <
  radius - TOUCH;

function common(one: Rectangle, other: Rectangle): Rectangle {
  const x = Math.max(one.x, other.x);
  const y = Math.max(one.y, other.y);
  const width = Math.min(one.x + one.width, other.x + other.width) - x;
  return {x, y, width, height: Math.min(one.y + one.height, other.y + other.height) - y};
}

/** How far what it holds can still be moved up, and the lowest that its last line then stands. */
type Scroller = {rest: number; end: number};

function scrollerOf(view: NativeView, rectangleOf: (view: NativeView) => Rectangle): Scroller | undefined {
  const [content] = view.children;
  if (!view.viewName.endsWith('ScrollView') || view.viewName.includes('Horizontal') || !content) return undefined;
  const {y, height} = rectangleOf(view);
  const room = Number(content.props.paddingBottom ?? 0);
  return {rest: Math.max(rectangleOf(content).height - height, 0), end: y + height - room};
}

/** Where the letters stand in the box of their text. */
function lettersOf(view: NativeView, box: Rectangle): Rectangle {
  const {width} = measureText(view, box.width);
  const before = {center: 0.5, right: 1}[String(view.props.textAlign)] ?? 0;
  return {...box, x: box.x + (box.width - width) * before, width};
}

/**
 * What the user of a screen would miss, or miss and press the circle instead, however he scrolls: buttons, fields,
 * figures and codes. A row as wide as the screen may be covered in part, since the rest of it can be pressed, but not its
 * amounts or its mark.
 */
export function hiddenUnder(circle: Circle, screen: NativeView, rectangleOf: (view: NativeView) => Rectangle) {
  const window = rectangleOf(screen);

  function look(view: NativeView, clip: Rectangle, outer?: Scroller, row?: NativeView): string[] {
    const {viewName, props, handle} = view;
    const whole = rectangleOf(view);
    const box = common(whole, clip);
    const scroller = scrollerOf(view, rectangleOf) ?? outer;
    const isStuck = (place = (each: Rectangle) => each) =>
      isUnder(circle, place(box)) && isUnder(circle, place({...whole, y: whole.y - (scroller?.rest ?? 0)}));
    const cuts = props.overflow === 'hidden' || viewName.includes('ScrollView');
    const isSeen = box.width > 0 && box.height > 0;
    if (props.display === 'none' || props.opacity === 0 || (cuts && !isSeen)) return [];
    const inside = (around = row) => view.children.flatMap((child) => look(child, cuts ? box : clip, scroller, around));
    const named = (kind: string, words: unknown) => `the ${kind} ${JSON.stringify(words)}`;
    if (!isSeen) return inside();

    if (viewName === 'RCTText') {
      const text = textOf(view);
      const counts = AMOUNT.test(text) || (!row && DETAIL.test(text));
      return counts && isStuck((each) => lettersOf(view, each)) ? [named('text', text)] : [];
    }
    if (viewName === INPUT_VIEW)
      return isStuck((each) => lettersOf(view, each)) ? [named('field', props.text || props.placeholder)] : [];
    if (viewName === 'RNSVGSvgView' && box.width > SMALLEST_CODE) return isStuck() ? ['the code'] : [];
    if (row) {
      // There may be any number of rows, and so one at any height that the list doesn't leave free at its end.
      const isMark = isCheckable(row) && Math.max(box.width, box.height) < LARGEST_MARK;
      const lowest = Math.min(circle.y, (scroller?.end ?? Infinity) - box.height);
      return isMark && isUnder(circle, {...box, y: lowest}) ? [named('mark of', textOf(row))] : inside();
    }
    if (!handle.memoizedProps.onClick) return inside();
    if (box.width > window.width * 0.9 && box.height > LOWEST_ROW) return inside(view);
    const words = flatten(view).flatMap(({props: {accessibilityLabel}}) => accessibilityLabel ?? []);
    return isStuck() ? [named('button', words[0] ?? textOf(view))] : [];
  }

  return look(screen, window);
}

const isCheckable = ({props}: NativeView) =>
  ['checkbox', 'radio'].includes(String(props.accessibilityRole ?? props.role));
