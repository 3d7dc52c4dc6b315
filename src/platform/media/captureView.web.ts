import type {ViewInstance} from 'react-native';

/** A browser has no picture of a part of its page, so a renderer draws it again. It is fetched when it is first needed. */
export async function captureShot(view: ViewInstance): Promise<string> {
  const element: unknown = view;
  if (!(element instanceof HTMLElement)) throw new Error('The view has no element');
  const {default: draw} = await import('html2canvas-pro');
  const canvas = await draw(element, {useCORS: true});
  return canvas.toDataURL('image/png').replace(/^.*,/, '');
}
