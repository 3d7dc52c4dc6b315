import type {Page} from 'playwright-core';
import type {Account} from '../../simulator/world';
import {button, field} from './find';
import {choose, enter, leaves} from './steps';
import {press} from './watch';

type Login = Pick<Account, 'UID' | 'Password'>;

/** The controls of the sign-in screen, in English. */
export const loginForm = (page: Page) => ({
  account: page.getByLabel('Please enter UID / email'),
  password: page.getByLabel('Please enter password', {exact: true}),
  /** The password field while a stored password stands in for its text. */
  filledIn: page.getByPlaceholder('••••••••'),
  remember: page.getByRole('checkbox', {name: 'Remember'}),
  submit: button(page, 'Sign in'),
});

/** Fills in the sign-in screen and presses its button, whatever comes of it. */
export async function submitLogin(page: Page, {UID, Password}: Login, {remember = false} = {}) {
  const form = loginForm(page);
  await enter(form.account, UID);
  await form.password.fill(Password);
  if (remember !== (await form.remember.isChecked())) await press(form.remember);
  await press(form.submit);
}

/** Signs in by hand and waits for the tab set. A test that is not about signing in is quicker with `storedLogin`. */
export async function signIn(page: Page, account: Login, options?: {remember?: boolean}) {
  await submitLogin(page, account, options);
  await leaves(page, 'login');
}

/** Fills in either of the screens that set a new password, and presses its button. */
export async function submitPassword(page: Page, password: string, repetition = password) {
  await enter(field(page, 'New password'), password);
  await field(page, 'Confirm password').fill(repetition);
  await choose(page, 'OK');
}
