import {fitsGap, FRAME, gapOf, puzzleWidthOn} from './puzzleGeometry';

test.each([
  [22, 205, false],
  [22, 205.1, true],
  [22, 225, true],
  [22, 225.2, false],
  [23, 84, true],
  [0, 84, true],
  [5, 84, false],
])('on a screen 375 wide, picture %d and offset %d: %j', (image, offset, fits) => {
  const scale = puzzleWidthOn({isPad: false, deviceWidth: 375}) / FRAME.width;
  expect(fitsGap(offset, gapOf(image), scale)).toBe(fits);
});
