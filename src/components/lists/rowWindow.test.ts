import {mostRowsIn, slotsFrom} from './rowWindow';

function stack(heights: number[]) {
  let bottom = 0;
  return heights.map((height) => ({top: (bottom += height) - height, height}));
}
const times = (count: number, heights: number[]) => Array.from({length: count}, () => heights).flat();

test.each([
  ['no rows', []],
  ['fewer than fill the stretch', [32, 55]],
  ['one long section', [32, ...times(60, [55])]],
  ['many short sections after a long one', [...times(30, [55]), ...times(20, [32]), ...times(10, [32, 55])]],
])('every row in the stretch has a slot, and none has two: %s', (_name, heights) => {
  const rows = stack(heights);
  const count = mostRowsIn(rows, 400);
  expect(count).toBeLessThanOrEqual(14);
  for (let y = -500; y < 4000; y += 7) {
    const slots = slotsFrom(rows, y, count);
    const needed = rows.flatMap(({top, height}, index) => (top + height > y && top < y + 400 ? [index] : []));
    expect(slots).toEqual(expect.arrayContaining(needed));
    expect(new Set(slots.filter((index) => rows[index])).size).toBe(count);
  }
});

test('scrolling by one row changes one slot', () => {
  const rows = stack(times(20, [50]));
  expect([100, 150].map((y) => slotsFrom(rows, y, 4))).toEqual([
    [4, 5, 2, 3],
    [4, 5, 6, 3],
  ]);
});
