/*
 * Checks when a form's main button is enabled, for verification and registration.
 */
import {FormCheck} from './formChecks';

// An undefined channel falls back to phone. The fourth row passes without a phone because channel
// 1 looks at the e-mail.
test.each([
  ['123456', '', '123456', undefined, true],
  ['12345', 'a@b.co', '123456', 0, false],
  ['123456', '', '12345', 0, false],
  ['', 'a@b.co', '123456', 1, true],
  ['123456', 'a@b', '123456', 1, false],
])('phone %j, e-mail %j and code %j on channel %j: %j', (phone, email, code, type, passes) => {
  expect(FormCheck.checkVerifyPhoneOrEmail(phone, email, code, type)).toBe(passes);
});

test.each([
  [{}, true],
  [{phone: '', email: 'x'}, true],
  [{phone: ''}, false],
  [{isAgree: false}, false],
  [{passwordConfirm: ''}, false],
  [{smsCode: '12345'}, false],
])('a registration with %j: %j', (changes, passes) => {
  // This form passes as it stands, so each failing row is due to its one change.
  const form = {uid: 'a', password: 'b', passwordConfirm: 'c', isAgree: true, smsCode: '123456', phone: '1', email: ''};
  expect(FormCheck.checkRegister({...form, ...changes})).toBe(passes);
});
