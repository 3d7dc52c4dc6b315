export const APP_FRAME_ID = 'app-frame';

const PHONE = {width: 390, height: 844};

/** A desktop window, wider than high, shows the app as a phone-sized column. An upright one is used whole: no column. */
export function phoneColumn(window: {innerWidth: number; innerHeight: number}) {
  if (window.innerWidth <= window.innerHeight) return undefined;
  return {width: Math.min(PHONE.width, window.innerHeight), height: Math.min(PHONE.height, window.innerHeight)};
}
