import {errorNotice, formErrors, uidRefusal} from './registerRules';

const GOOD = {uid: 'abc123', password: 'k58203', passwordConfirm: 'k58203', phone: '123456', email: 'a@b.co'};

test.each([
  [{}, true, undefined],
  [{uid: 'abcdef', password: 'k', phone: ''}, true, 'page.UID_Error_Contain'],
  [{passwordConfirm: 'k58204', phone: ''}, true, 'http.NewPwdIsInconsistent'],
  [{phone: '12345'}, true, 'http.PleaseEnterCorrectMobileNo'],
  [{phone: '12345'}, false, undefined],
  [{email: ''}, false, 'http.EmailFormatIsIncorrect'],
  [{email: ''}, true, undefined],
])('a form with %j, by phone %p, shows %p', (changes, isPhone, expected) => {
  const form = {...GOOD, ...changes};
  const errors = formErrors(form, {isPhone, state: form});
  expect(errors && errorNotice(errors)).toBe(expected);
});

test.each([
  ['$&', '"$&"'],
  [888, '"888"'],
  [null, '""'],
])('the refused word %p is named in a toast, and no notice shows', (Data, quoted) => {
  const refusal = uidRefusal({Status: 'E264', Data});
  expect(refusal?.toast).toContain(quoted);
  expect(refusal?.uidError).toBeTruthy();
  expect(refusal && errorNotice(refusal)).toBeUndefined();
});
