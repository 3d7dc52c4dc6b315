/*
 * Runs the validator through tables in which many rows break several rules at once, so that the
 * order of the checks is tested along with the rules. The synchronous checks are compared as text
 * key, as translated text, or both. The asynchronous ones are compared by the row name with which
 * they reject.
 */
import {t, type TextKey} from '@/i18n';
import {Validator} from './validator';

/**
 * Leaves undefined as it is, so that rows that pass can be compared by the same expression as rows
 * that fail.
 */
const textOf = (key: TextKey | undefined) => key && t(key);

// The phone rows sit on both sides of the limits: 5 digits fail and 6 pass, 15 pass and 16 fail.
// `as const` keeps the names of the checks literal, which the typed lookup `Validator[check]`
// needs.
test.each([
  ['checkUID', 'ab12', 'page.UID_Error_Length'],
  ['checkUID', '123456', 'page.UID_Error_Contain'],
  ['checkUID', 'abcdef', 'page.UID_Error_Contain'],
  ['checkUID', 'ab_123', 'page.UID_Error_Contain'],
  ['checkUID', '1abc23', 'page.UID_Error_Letter'],
  ['checkUID', 'abc123', undefined],
  ['checkEmail', '', 'http.EmailFormatIsIncorrect'],
  ['checkEmail', 'ann@mail', 'http.EmailFormatIsIncorrect'],
  ['checkEmail', "ann.o'bee+1@mail.co.th", undefined],
  ['checkPhone', '12345', 'http.PleaseEnterCorrectMobileNo'],
  ['checkPhone', '123456', undefined],
  ['checkPhone', '123456789012345', undefined],
  ['checkPhone', '1234567890123456', 'http.PleaseEnterCorrectMobileNo'],
  ['checkPhone', '+6591234567', 'http.PleaseEnterCorrectMobileNo'],
] as const)('%s of %p gives %p, as key or as text', (check, text, key) => {
  expect([Validator[check](text, true), Validator[check](text)]).toEqual([key, textOf(key)]);
});

// "abc12" is too short and also differs from "other", and the length must win. "abcdef" against
// "abcdeg" must report the difference before the missing digit or sign.
test.each([
  ['abc12', 'other', 'http.PasswordMustNotBeLessThan6Character'],
  ['abcdef', 'abcdeg', 'http.NewPwdIsInconsistent'],
  ['abcdef', 'abcdef', 'http.Register_Password_Tip'],
  ['abc12!', 'abc12!', undefined],
] as const)('the password %p confirmed by %p gives %p', (password, confirmation, key) => {
  expect(Validator.checkPasswordConfirm(password, confirmation, true)).toBe(key);
});

// Going from 123456 to 123456, confirmed by 999999, breaks all three PIN rules, and the unchanged
// PIN is reported. With another old PIN the difference comes before the weakness. 111111 passes,
// since weak PINs are a fixed list and not a pattern.
test.each([
  ['checkPasswordChange', 'old123', 'old123', 'other', 'http.PWD_OLD_NEW_SAME'],
  ['checkPasswordChange', 'old123', 'abcdef', 'other', 'http.NewPwdIsInconsistent'],
  ['checkPasswordChange', 'old123', 'abcdef', 'abcdef', 'http.Register_Password_Tip'],
  ['checkPasswordChange', 'old123', 'new123', 'new123', undefined],
  ['checkPinChange', '123456', '123456', '999999', 'http.PWD_OLD_NEW_SAME'],
  ['checkPinChange', '135790', '123456', '999999', 'http.NewPinIsInconsistent'],
  ['checkPinChange', '135790', '000000', '000000', 'http.CODE_NOT_SAFE'],
  ['checkPinChange', '135790', '111111', '111111', undefined],
] as const)('%s from %p to %p and %p gives %p', (check, old, next, confirmation, key) => {
  expect(Validator[check](old, next, confirmation)).toBe(textOf(key));
});

// Null and undefined must give the same answer as an empty field, and must not throw.
test('what was never typed counts as empty', () => {
  expect([Validator.checkAccount(undefined), Validator.checkAccount('a')]).toEqual([
    t('page.Login_Account_Tip'),
    undefined,
  ]);
  expect(Validator.checkEmail(null, true)).toBe('http.EmailFormatIsIncorrect');
  expect(Validator.checkPhone(undefined, true)).toBe('http.PleaseEnterCorrectMobileNo');
});

describe('the asynchronous checks', () => {
  const Email = 'ann@mail.test';
  const change = (OldPwd: string, NewPwd: string, ConfirmPwd: string) =>
    Validator.changepin({OldPwd, NewPwd, ConfirmPwd});
  const reset = (NewPwd: string, ConfirmPwd: string) => Validator.resetpin({NewPwd, ConfirmPwd});

  // The PINs that should pass are neither equal to the old one nor in the weak list. The codes are
  // strings, so the leading zero of "012345" counts towards the six digits.
  test.each<[string, string, () => Promise<void>]>([
    ['an address', 'passed', () => Validator.bindverificationEmail({Email})],
    ['half an address', 'EmailFormatIsIncorrect', () => Validator.bindverificationEmail({Email: 'ann@'})],
    ['an address and a code', 'passed', () => Validator.verificationEmailOrCode({Email, Code: '012345'})],
    ['a long code', 'EmailOrCodeIncorrect', () => Validator.verificationEmailOrCode({Email, Code: '0123456'})],
    ['a code alone', 'EmailOrCodeIncorrect', () => Validator.verificationEmailOrCode({Email: '', Code: '012345'})],
    ['a short old PIN', 'PinCanNotBeBlank', () => change('13579', '246802', '246802')],
    ['an unchanged PIN', 'PWD_OLD_NEW_SAME', () => change('135790', '135790', '246802')],
    ['two new PINs', 'NewPinIsInconsistent', () => change('135790', '123456', '246802')],
    ['a changed PIN', 'passed', () => change('135790', '246802', '246802')],
    ['no confirmation', 'PinCanNotBeBlank', () => reset('246802', '')],
    ['a weak PIN', 'CODE_NOT_SAFE', () => reset('123456', '123456')],
    ['a reset PIN', 'passed', () => reset('246802', '246802')],
  ])('%s: %s', async (_, outcome, check) => {
    // Both endings become a plain value. A check that passes where it should reject therefore
    // fails the comparison instead of slipping through.
    expect(
      await check().then(
        () => 'passed',
        (key: unknown) => key,
      ),
    ).toBe(outcome);
  });
});
