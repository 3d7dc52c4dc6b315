import {avatarGrid, isFitNickname, refusalTitle} from './profileRules';

test.each([
  [360, 14, [40, 41, 0]],
  [414, 11, [41, 0, 0, 0]],
])('a screen %i wide has %i rows of avatars, the last filled up', (width, rows, last) => {
  const grid = avatarGrid(width);
  expect([grid.length, grid.at(-1)]).toEqual([rows, last]);
});

test.each([
  ['Ali88', true],
  ['李'.repeat(20), true],
  ['李'.repeat(21), false],
  ['', false],
  ['Ali B', false],
  ['Ali_B', false],
  ['myhVx1', false],
])('the nickname %p is fit: %p', (name, isFit) => expect(isFitNickname(name)).toBe(isFit));

test('only a refused name gets an alert, which quotes what was refused', () => {
  expect(refusalTitle({Status: 'E270', Data: '$&'})).toContain('"$&"');
  expect(refusalTitle({Status: 'E270', Data: 88})).toContain('"88"');
  expect(refusalTitle({Status: 'E270'})).toContain('""');
  expect(refusalTitle({Status: 'E186'})).toContain('too frequently');
  expect([refusalTitle({Status: 'E100'}), refusalTitle('HttpTimeOut')]).toEqual([undefined, undefined]);
});
