import {orAnything} from './anything';
import {loadLayout, type Rectangle, type Size} from './layout';
import {flatten, TEXT_VIEWS, textOf, type Handle, type NativeView, type Props} from './nativeView';

type Measures = (...figures: number[]) => void;

type Point = {x: number; y: number};

const NOWHERE: Rectangle = {x: 0, y: 0, width: 0, height: 0};

/** Takes the place of the phone's renderer: keeps the tree of views that the app last drew, and lays it out. */
export async function pretendedRenderer(window: Size & {scale: number}, onProblem: (problem: string) => void) {
  const layOut = await loadLayout(window, onProblem);
  let roots: NativeView[] = [];
  let rectangles = new Map<number, Rectangle>();
  const toldLayouts = new Map<number, string>();
  let sendEvent: (handle: Handle | null, type: string, event: object) => void = () => {};
  let lastDrawing = 0;

  const append = (children: NativeView[], child: NativeView) => void children.push(child);
  const changed = (view: NativeView, props: Props) => ({...view, props: {...view.props, ...props}});
  const rectangleOf = ({tag}: NativeView) => rectangles.get(tag) ?? NOWHERE;

  function draw(views: NativeView[]) {
    roots = views;
    lastDrawing = Date.now();
    const placements = layOut(views);
    rectangles = new Map(placements.map(({view, inWindow}) => [view.tag, inWindow]));
    for (const {view, inParent: layout} of placements) {
      if (!view.props.onLayout || toldLayouts.get(view.tag) === JSON.stringify(layout)) continue;
      toldLayouts.set(view.tag, JSON.stringify(layout));
      setTimeout(() => sendEvent(view.handle, 'topLayout', {layout}));
    }
  }

  function figuresOf(view: NativeView, from = NOWHERE) {
    const {x, y, width, height} = rectangleOf(view);
    return [x - from.x, y - from.y, width, height];
  }

  const dom = {
    /** Events rise from a view to the one around it. */
    getParentNode: ({tag}: NativeView) =>
      roots.flatMap(flatten).find(({children}) => children.some((child) => child.tag === tag))?.handle ?? null,
    getBoundingClientRect: (view: NativeView) => figuresOf(view),
    measureInWindow: (view: NativeView, tell: Measures) => tell(...figuresOf(view)),
    measureLayout: (view: NativeView, outer: NativeView, _fail: unknown, tell: Measures) =>
      tell(...figuresOf(view, rectangleOf(outer))),
    measure(view: NativeView, tell: Measures) {
      const {x, y, width, height} = rectangleOf(view);
      tell(0, 0, width, height, x, y);
    },
  };

  function centreOf(view: NativeView): Point {
    const {x, y, width, height} = rectangleOf(view);
    return {x: x + width / 2, y: y + height / 2};
  }

  const isDrawn = ({tag}: NativeView) => roots.flatMap(flatten).some((view) => view.tag === tag);

  /**
   * Fingers on the glass as Android tells of them: the view that the first one has touched hears of all, also once it has
   * gone, and of a move finger by finger.
   */
  function hand(target: NativeView) {
    const corner = rectangleOf(target);
    const fingers = new Map<number, Point>();
    const touchOf = (identifier: number, {x, y}: Point) => ({
      identifier,
      pageX: x,
      pageY: y,
      locationX: x - corner.x,
      locationY: y - corner.y,
      target: target.tag,
      timestamp: performance.now(),
    });
    function tell(type: string, changedTouches: ReturnType<typeof touchOf>[]) {
      const touches = [...fingers].map((finger) => touchOf(...finger));
      for (const changed of changedTouches)
        sendEvent(isDrawn(target) ? target.handle : null, type, {...changed, changedTouches, touches});
    }
    return {
      down(finger: number, place: Point) {
        fingers.set(finger, place);
        tell('topTouchStart', [touchOf(finger, place)]);
      },
      move(finger: number, place: Point) {
        fingers.set(finger, place);
        tell(
          'topTouchMove',
          [...fingers].map((each) => touchOf(...each)),
        );
      },
      up(finger: number) {
        const place = fingers.get(finger) ?? corner;
        fingers.delete(finger);
        tell('topTouchEnd', [touchOf(finger, place)]);
      },
    };
  }

  return {
    dom,
    hand,
    centreOf,
    rectangleOf,
    views: () => roots.flatMap(flatten),
    msSinceDrawing: () => Date.now() - lastDrawing,
    type: (field: NativeView, text: string) => sendEvent(field.handle, 'topChange', {text, eventCount: 1}),
    /** The innermost button around the view. */
    buttonAround: (view: NativeView) =>
      roots
        .flatMap(flatten)
        .findLast((outer) => outer.handle.memoizedProps.onClick && flatten(outer).some(({tag}) => tag === view.tag)),
    press(button: NativeView) {
      const finger = hand(button);
      finger.down(0, centreOf(button));
      finger.up(0);
    },
    /** As a screen reader does. */
    click: (button: NativeView) => sendEvent(button.handle, 'topClick', {}),
    nativeFabricUIManager: orAnything({
      ...dom,
      createNode: (tag: number, viewName: string, _root: number, props: Props | null, handle: Handle): NativeView => ({
        tag,
        viewName,
        props: props ?? {},
        children: [],
        handle,
      }),
      cloneNode: (view: NativeView) => ({...view}),
      cloneNodeWithNewProps: changed,
      cloneNodeWithNewChildren: (view: NativeView) => ({...view, children: []}),
      cloneNodeWithNewChildrenAndProps: (view: NativeView, props: Props) => ({...changed(view, props), children: []}),
      createChildSet: () => [],
      appendChild(parent: NativeView, child: NativeView) {
        // A browser shows such a text; a phone does not.
        if (child.viewName === 'RCTRawText' && !TEXT_VIEWS.includes(parent.viewName))
          onProblem(`"${textOf(child)}" stands outside a Text`);
        append(parent.children, child);
      },
      appendChildToSet: append,
      completeRoot: (_root: number, children: NativeView[]) => draw(children),
      registerEventHandler: (handler: typeof sendEvent) => void (sendEvent = handler),
      unstable_DefaultEventPriority: 16,
      unstable_DiscreteEventPriority: 1,
      unstable_ContinuousEventPriority: 4,
      unstable_IdleEventPriority: 32,
      unstable_getCurrentEventPriority: () => 16,
    }),
  };
}
