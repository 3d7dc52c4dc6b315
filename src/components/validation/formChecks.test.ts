import {FormCheck} from './formChecks';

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
  const form = {uid: 'a', password: 'b', passwordConfirm: 'c', isAgree: true, smsCode: '123456', phone: '1', email: ''};
  expect(FormCheck.checkRegister({...form, ...changes})).toBe(passes);
});

test.each([
  [{amount: '10'}, true],
  [{amount: '100', min: 100, max: 100, times: 1}, true],
  [{amount: '500', min: -1, max: -1, times: null}, true],
  [{amount: ''}, false],
  [{amount: '0.00'}, false],
  [{amount: '.'}, false],
  [{amount: '100', times: 0}, false],
  [{amount: '50', min: 100, max: -1}, false],
  [{amount: '1,000.01', max: 1000}, false],
  [{amount: '1', max: 0}, false],
])('a transfer of %j: %j', (form, passes) => {
  expect(FormCheck.checkTransfer(form)).toBe(passes);
});
