/** A row that knows its place. Lists of them run from top to bottom. */
export type Placed = {top: number; height: number};

/** The first row that reaches below `y`; the number of rows when none does. */
export function indexAt(rows: readonly Placed[], y: number) {
  let low = 0;
  let high = rows.length;
  while (low < high) {
    const middle = (low + high) >> 1;
    const row = rows[middle];
    if (row && row.top + row.height <= y) low = middle + 1;
    else high = middle;
  }
  return low;
}

/** The most rows that a stretch of this length touches, wherever it lies. */
export function mostRowsIn(rows: readonly Placed[], length: number) {
  let most = 0;
  rows.forEach(({top, height}, index) => {
    while ((rows[index + most]?.top ?? Infinity) < top + height + length) most++;
  });
  return most;
}

/** The index of the row for each of `count` slots, from `y` downwards. A row keeps its slot as long as it is among them. */
export function slotsFrom(rows: readonly Placed[], y: number, count: number) {
  const first = Math.min(indexAt(rows, y), rows.length - count);
  return Array.from({length: count}, (_, slot) => first + ((slot - (first % count) + count) % count));
}
