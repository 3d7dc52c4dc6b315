// `npx tsx tools/pinyinInitials.ts` writes the table that sorts Chinese names into sections. The dictionary behind it
// stays out of the app: it is twenty times as large, and a phone would stand still while it builds its indexes.
import {writeFileSync} from 'node:fs';
import {pinyin} from 'pinyin-pro';

type Block = [first: number, last: number];

/** Nearly all of these have a reading, so they are listed by place. */
const COMMON: Block = [0x4e00, 0x9fff];
const RARE: Block[] = [
  [0x3007, 0x3007],
  [0x3400, 0x4dbf],
  [0xf900, 0xfaff],
  [0x20000, 0x323af],
];

const charactersOf = ([first, last]: Block) =>
  Array.from({length: last - first + 1}, (_, place) => String.fromCodePoint(first + place));

function initialOf(character: string) {
  const initial = pinyin(character, {pattern: 'first', toneType: 'none'});
  return /^[a-z]$/.test(initial) ? initial : '#';
}

const rare: Record<string, string> = {};
for (const character of RARE.flatMap(charactersOf)) {
  const initial = initialOf(character);
  if (initial !== '#') rare[initial] = (rare[initial] ?? '') + character;
}

const table = {firstCommon: COMMON[0], common: charactersOf(COMMON).map(initialOf).join(''), rare};
writeFileSync('src/core/database/pinyinInitials.json', `${JSON.stringify(table, null, 2)}\n`);
