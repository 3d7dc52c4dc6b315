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

/** Where the letters stand in the box of their text. */
function lettersOf(view: NativeView, box: Rectangle): Rectangle {
  const {width} = measureText(view, box.width);
  const before = {center: 0.5, right: 1}[String(view.props.textAlign)] ?? 0;
  return {...box, x: box.x + (box.width - width) * before, width};
}

/**
 * What the user of a screen would miss, or miss and press the circle instead: buttons, fields, figures and codes. A row
 * as wide as the screen may be covered in part, since the rest of it can be pressed, but not its amounts or its mark.
 */
export function hiddenUnder(circle: Circle, screen: NativeView, rectangleOf: (view: NativeView) => Rectangle) {
  const window = rectangleOf(screen);

  function look(view: NativeView, clip: Rectangle, row?: NativeView): string[] {
    const {viewName, props, handle} = view;
    const box = common(rectangleOf(view), clip);
    const cuts = props.overflow === 'hidden' || viewName.includes('ScrollView');
    const isSeen = box.width > 0 && box.height > 0;
    if (props.display === 'none' || props.opacity === 0 || (cuts && !isSeen)) return [];
    const inside = (around = row) => view.children.flatMap((child) => look(child, cuts ? box : clip, around));
    const named = (kind: string, words: unknown) => `the ${kind} ${JSON.stringify(words)}`;
    if (!isSeen) return inside();

    if (viewName === 'RCTText') {
      const text = textOf(view);
      const counts = AMOUNT.test(text) || (!row && DETAIL.test(text));
      return counts && isUnder(circle, lettersOf(view, box)) ? [named('text', text)] : [];
    }
    if (viewName === INPUT_VIEW)
      return isUnder(circle, lettersOf(view, box)) ? [named('field', props.text || props.placeholder)] : [];
    if (viewName === 'RNSVGSvgView' && box.width > SMALLEST_CODE) return isUnder(circle, box) ? ['the code'] : [];
    if (row) {
      // There may be any number of rows, and so one at any height.
      const isMark = isCheckable(row) && Math.max(box.width, box.height) < LARGEST_MARK;
      return isMark && isUnder(circle, {...box, y: circle.y}) ? [named('mark of', textOf(row))] : inside();
    }
    if (!handle.memoizedProps.onClick) return inside();
    if (box.width > window.width * 0.9 && box.height > LOWEST_ROW) return inside(view);
    const words = flatten(view).flatMap(({props: {accessibilityLabel}}) => accessibilityLabel ?? []);
    return isUnder(circle, box) ? [named('button', words[0] ?? textOf(view))] : [];
  }

  return look(screen, window);
}

const isCheckable = ({props}: NativeView) =>
  ['checkbox', 'radio'].includes(String(props.accessibilityRole ?? props.role));
