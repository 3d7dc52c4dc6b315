import type {ViewInstance} from 'react-native';

/** The library brings a whole renderer of its own, so it is fetched when it is first needed. */
export async function captureShot(view: ViewInstance): Promise<string> {
  const {captureRef} = await import('react-native-view-shot');
  return captureRef(view, {format: 'png', result: 'base64'});
}
