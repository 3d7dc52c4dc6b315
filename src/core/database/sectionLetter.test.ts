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
