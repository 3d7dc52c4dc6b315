type Tile = {left: number; top: number; width: number; height: number};

const GAP = 1;

/** How many pictures stand on each line, by the number of members. */
const LINES: Partial<Record<number, readonly number[]>> = {
  2: [2],
  3: [1, 2],
  4: [2, 2],
  5: [2, 3],
  6: [3, 3],
  7: [1, 3, 3],
  8: [2, 3, 3],
  9: [3, 3, 3],
};

/** Where the members' pictures lie in a square of `size`. Of ten or more only the first is shown. */
export function groupAvatarLayout(count: number, size: number): Tile[] {
  const lines = LINES[count];
  if (!lines) return count ? [{left: 0, top: 0, width: size, height: size}] : [];
  const side = count <= 4 ? (size - 3 * GAP) / 2 : (size - 4 * GAP) / 3;
  const centred = (place: number, places: number) =>
    (size - places * side - (places - 1) * GAP) / 2 + place * (side + GAP);
  return lines.flatMap((length, line) =>
    Array.from({length}, (_, place) => ({
      left: centred(place, length),
      top: centred(line, lines.length),
      width: side,
      height: side,
    })),
  );
}
