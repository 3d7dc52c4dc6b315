import {orAnything} from './anything';

type Props = Record<string, unknown>;
type NativeView = {viewName: string; props: Props; children: NativeView[]; handle: Handle};
/** React's own record of the view, through which events reach the app. */
type Handle = {memoizedProps: Props};

const TEXT_VIEWS = ['RCTText', 'RCTVirtualText', 'AndroidTextInput'];

const flatten = (view: NativeView): NativeView[] => [view, ...view.children.flatMap(flatten)];

/** Takes the place of the phone's renderer and keeps the tree of views that the app last drew. */
export function pretendedRenderer(onProblem: (problem: string) => void) {
  let roots: NativeView[] = [];
  let sendEvent: (handle: Handle, type: string, event: object) => void = () => {};
  const append = (children: NativeView[], child: NativeView) => void children.push(child);
  const changed = (view: NativeView, props: Props) => ({...view, props: {...view.props, ...props}});

  return {
    views: () => roots.flatMap(flatten),
    type: (field: NativeView, text: string) => sendEvent(field.handle, 'topChange', {text, eventCount: 1}),
    /** Presses the innermost button around the view, as a screen reader does. */
    press(view: NativeView) {
      const around = roots.flatMap(flatten).filter((outer) => flatten(outer).includes(view));
      const button = around.findLast(({handle}) => handle.memoizedProps.onClick);
      if (!button) throw new Error('There is no button here');
      sendEvent(button.handle, 'topClick', {});
    },
    nativeFabricUIManager: orAnything({
      createNode: (_tag: number, viewName: string, _root: number, props: Props | null, handle: Handle) => ({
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
          onProblem(`"${String(child.props.text)}" stands outside a Text`);
        append(parent.children, child);
      },
      appendChildToSet: append,
      completeRoot: (_root: number, children: NativeView[]) => void (roots = children),
      registerEventHandler: (handler: typeof sendEvent) => void (sendEvent = handler),
      unstable_DefaultEventPriority: 16,
      unstable_DiscreteEventPriority: 1,
      unstable_ContinuousEventPriority: 4,
      unstable_IdleEventPriority: 32,
      unstable_getCurrentEventPriority: () => 16,
    }),
  };
}
