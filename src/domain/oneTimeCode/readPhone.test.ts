import {readPhone} from './readPhone';

const OFFERED = ['60', '62', '66', '84'].map((PhoneCode) => ({PhoneCode, CountryCode: ''}));

test.each([
  ['60', '+60 12-302 0001', '60 123020001'],
  ['60', '0060123020001', '60 123020001'],
  ['60', '60123020001', '60 123020001'],
  ['60', '012-302 0001', '60 0123020001'],
  ['60', '\u202a+66 (0)81 234 5678\u202c', '66 0812345678'],
  ['60', '+65 9123 4567', '60 +6591234567'],
  // Typed key by key, as far as a field holds it.
  ['60', '+', '60 +'],
  ['60', '+6', '60 +6'],
  ['60', '+62', '62 '],
  // Its second digit is being corrected.
  ['60', '006012345', '60 006012345'],
  // These begin like their area code.
  ['66', '661234567', '66 661234567'],
  ['84', '+84 84 123 45 67', '84 841234567'],
])('with +%s chosen, %j means %s', (chosen, typed, meant) => {
  const {areaCode, phone} = readPhone(typed, chosen, OFFERED);
  expect(`${areaCode} ${phone}`).toBe(meant);
});

test('a platform that offers no area code still has the chosen one', () => {
  expect(readPhone('+60123020001', '60', [])).toEqual({areaCode: '60', phone: '123020001'});
});
