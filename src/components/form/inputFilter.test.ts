import {INPUT_PATTERNS} from '@/core/config/patterns';
import {filterInput, type InputRules} from './inputFilter';

const {number, email, space, spaceTrim} = INPUT_PATTERNS;
const name = {isRealName: true};
const secret = {isRealName: true, isSecure: true};
const count = {reg: number, maxNumber: 20, isInt: true};

test.each<[string, InputRules, string]>([
  ['12a3', {reg: number}, '123'],
  ['a b@c.my😀', {reg: email}, 'ab@c.my'],
  [' a b ', {fixReg: space}, 'ab'],
  ['  a b ', {fixReg: spaceTrim}, 'a b '],
  ['a-b-c', {fixReg: /-/}, 'abc'],
  ['Tan 陈美 \t Ling', name, 'Tan Ling'],
  ['Nguyễn สมชาย 3#', name, 'Nguyễn สมชาย 3#'],
  ['a👍🏽b👨‍👩‍👧c🇲🇾d✌️e🏃🏽‍♀️f❤️‍🔥g', name, 'abcdefg'],
  ['a1️⃣b™c☺️d‼️e〰f', name, 'abcdef'],
  ['😀 code', {...name, fixReg: spaceTrim}, 'code'],
  ['a= b#_é', secret, 'ab#_'],
  ['a= b#_é', {...secret, isNotLimitPwd: true}, 'a= b#_é'],
  ['a= b', {isSecure: true}, 'a= b'],
  ['25', count, '20'],
  ['007', count, '7'],
  ['00', count, '0'],
  ['', count, ''],
  ['1', {maxNumber: 0}, '0'],
  ['abc', {isInt: true}, ''],
  ['12.9', {isInt: true}, '12'],
  ['0123456789012345678901234', {isInt: true}, '123456789012345678901234'],
])('%p with %p gives %p', (typed, rules, shown) => {
  expect(filterInput(typed, '', rules)).toBe(shown);
});

test.each([
  ['1234567', '123456', '123456'],
  ['9123456', '123456', '123456'],
  ['1234567', '', ''],
  ['1234567', '12345678', '123456'],
  ['123 456 ', '', '123456'],
])('%p after %p, where six digits fit, gives %p', (typed, previous, shown) => {
  expect(filterInput(typed, previous, {reg: number, maxLength: 6})).toBe(shown);
});

// One that lost a sign unseen would lock its user out.
test.each([
  ['abcde=f', ''],
  ['abcdef ', 'abcdef'],
])('a pasted password %p, where six signs fit, gives %p', (typed, shown) => {
  expect(filterInput(typed, '', {...secret, maxLength: 6})).toBe(shown);
});
