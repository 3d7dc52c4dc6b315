const NARROWEST_SKIN = 280;
const WIDEST_SKIN = 400;
/** Up to this width of the device the skin stays at its narrowest. */
const DESIGN_WIDTH = 375;

export function skinGeometry(deviceWidth: number) {
  const width = Math.min(WIDEST_SKIN, NARROWEST_SKIN * Math.max(1, deviceWidth / DESIGN_WIDTH));
  const rate = width / NARROWEST_SKIN;
  // The closed skin's margin of 10 does not grow with it.
  return {width, rate, contentRate: (440 * rate - 20) / 420};
}
