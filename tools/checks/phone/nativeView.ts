export type Props = Record<string, unknown>;

/** React's own record of the view, through which events reach the app. */
export type Handle = {memoizedProps: Props};

/** What the app asks the phone to draw. Its style is among its properties. */
export type NativeView = {tag: number; viewName: string; props: Props; children: NativeView[]; handle: Handle};

export const INPUT_VIEW = 'AndroidTextInput';
export const TEXT_VIEWS = ['RCTText', 'RCTVirtualText', INPUT_VIEW];

export const flatten = (view: NativeView): NativeView[] => [view, ...view.children.flatMap(flatten)];

export const textOf = ({viewName, props: {text}, children}: NativeView): string =>
  viewName === 'RCTRawText' && typeof text === 'string' ? text : children.map(textOf).join('');
