import {pinyin} from 'pinyin-pro';
import {sectionLetter} from './sectionLetter';

test.each([
  ['ada', 'A'],
  ['Zoe', 'Z'],
  ['李雷', 'L'],
  ['安娜', 'A'],
  ['重庆', 'Z'],
  ['9 lives', '#'],
  ['Émile', '#'],
  ['ßeta', '#'],
  ['สมชาย', '#'],
  ['😀 Bob', '#'],
  ['', '#'],
  [null, '#'],
])('%p is listed under %s', (name, letter) => expect(sectionLetter(name)).toBe(letter));

test('every Chinese character, the rare ones too, is listed under the initial that the dictionary gives', () => {
  const characters = Array.from({length: 0x323b0}, (_, code) => String.fromCodePoint(code));
  const misplaced = characters
    .filter((character) => /\p{Ideographic}/u.test(character))
    .filter((character) => {
      const initial = pinyin(character, {pattern: 'first', toneType: 'none'}).toUpperCase();
      return sectionLetter(character) !== (/^[A-Z]$/.test(initial) ? initial : '#');
    });
  expect(misplaced).toEqual([]);
});
