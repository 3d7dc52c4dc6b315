import * as ScreenOrientation from 'expo-screen-orientation';
import type {Orientation} from './orientation.types';

function lock(to: ScreenOrientation.OrientationLock) {
  ScreenOrientation.lockAsync(to).catch(() => {});
}

export const orientation: Orientation = {
  lockPortrait: () => lock(ScreenOrientation.OrientationLock.PORTRAIT_UP),
  lockLandscape: () => lock(ScreenOrientation.OrientationLock.LANDSCAPE),
  unlock: () => lock(ScreenOrientation.OrientationLock.DEFAULT),
  onChange(listener) {
    const subscription = ScreenOrientation.addOrientationChangeListener(({orientationInfo}) =>
      listener(orientationInfo.orientation === ScreenOrientation.Orientation.PORTRAIT_UP),
    );
    return () => subscription.remove();
  },
};
