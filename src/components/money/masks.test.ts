import {formatEmail, formatPhone, formatUID} from './masks';

test.each([
  [formatUID, 'A', 'A*******'],
  [formatUID, 'AB', 'A******B'],
  [formatUID, 'ABC', 'AB******C'],
  [formatUID, 'ABCD', 'AB****CD'],
  [formatUID, 'KQ2345678', 'KQ***678'],
  [formatUID, undefined, '***'],
  [formatEmail, 'maria@mail.test', 'ma***@mail.test'],
  [formatEmail, 'm@mail.test', 'm***@mail.test'],
  [formatEmail, 'mariana', 'ma***ana'],
  [formatEmail, null, ''],
  [formatPhone, '66-8123456', '+66 81***456'],
  [formatPhone, '1234567', '12***567'],
  [formatPhone, '', ''],
])('%p masks %p as %p', (mask, text, masked) => {
  expect(mask(text)).toBe(masked);
});
