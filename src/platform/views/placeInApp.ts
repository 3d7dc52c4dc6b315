import type {ViewInstance} from 'react-native';

type Place = {left: number; bottom: number};

/** Where a view's lower left corner lies, counted from the app's upper left one. */
export function placeInApp(view: ViewInstance, then: (place: Place) => void): void {
  view.measure((_x, _y, _width, height, left, top) => then({left, bottom: top + height}));
}
