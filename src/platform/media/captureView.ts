import type {ViewInstance} from 'react-native';
import {captureRef} from 'react-native-view-shot';

/** A picture of the view, as Base64 PNG. `CapturedCard` makes a view fit for it. */
export const captureShot = (view: ViewInstance): Promise<string> =>
  captureRef(view, {format: 'png', quality: 0.9, result: 'base64'});
