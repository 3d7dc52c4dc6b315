import {groupAvatarLayout} from './groupAvatarLayout';

// In a circle of 43 the pictures of up to four members are 20 wide, those of more 13.
test.each([
  [0, 0, ''],
  [1, 43, '0,0'],
  [2, 20, '1,11.5 22,11.5'],
  [3, 20, '11.5,1 1,22 22,22'],
  [5, 13, '8,8 22,8 1,22 15,22 29,22'],
  [7, 13, '15,1 1,15 15,15 29,15 1,29 15,29 29,29'],
  [10, 43, '0,0'],
])('%i members', (count, side, places) => {
  const tiles = groupAvatarLayout(count, 43);
  expect(tiles.map(({left, top}) => `${left},${top}`).join(' ')).toBe(places);
  expect(tiles.filter(({width, height}) => width !== side || height !== side)).toEqual([]);
});
