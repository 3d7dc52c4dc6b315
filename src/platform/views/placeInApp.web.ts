import type {ViewInstance} from 'react-native';
import {APP_FRAME_ID} from '../browser/phoneColumn';

/** In a desktop window the app does not begin at the window's corner. */
export function placeInApp(view: ViewInstance, then: (place: {left: number; bottom: number}) => void): void {
  const frame = document.getElementById(APP_FRAME_ID)?.getBoundingClientRect() ?? {x: 0, y: 0};
  view.measureInWindow((x, y, _width, height) => then({left: x - frame.x, bottom: y + height - frame.y}));
}
