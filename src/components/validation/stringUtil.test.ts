/*
 * Checks how a name is cut to a width, how two names are matched, and which letters a send id may
 * hold. The matching runs in both argument orders, so it must stay symmetric.
 */
import {getLetterRadom4, StringUtil} from './stringUtil';

test.each([
  ['abcdefg', 5, 'abcde', 5],
  ['中文名字', 5, '中文', 4],
  ['ab中文c', 5, 'ab中', 4],
  ['éสมชาย', 5, 'éสม', 5],
  ['a😀b', 3, 'a', 1],
  ['a😀b', 5, 'a😀', 5],
  ['abc', undefined, '', 0],
])('%p cut to the width %p is %p', (name, width, text, codeLen) => {
  expect(StringUtil.getStrCodeLen(name, width)).toEqual({text, codeLen});
});

test.each([
  ['Ann Bee', 'ANN-BEE.', true],
  ['Ann Bee', 'Ann Lee', false],
  ['Đặng Ơn', 'đặngơn', true],
  ['สมชาย ใจดี', 'สมหญิง ใจดี', false],
  ['陈 美玲', '陈美玲', true],
  ['김민수', '박지훈', false],
  ['김민수', ' 김민수 ', true],
  ['Ann Bee', '', false],
  [' ', ' ', false],
  [undefined, undefined, false],
])('%p and %p are the same holder: %p', (name, other, isSame) => {
  expect([StringUtil.realNamePare(name, other), StringUtil.realNamePare(other, name)]).toEqual([isSame, isSame]);
});

test('a send id is four letters, drawn from both alphabets', () => {
  const ids = Array.from({length: 2000}, getLetterRadom4);
  expect(ids.filter((id) => !/^[A-Za-z]{4}$/.test(id))).toEqual([]);
  // 2000 ids give 8000 letters, so none goes missing by chance, not even "A" and "z", which the
  // rounding draws half as often as the others.
  expect(new Set(ids.join('').split('')).size).toBe(52);
});
