// What the platform has done without an answer, and so refuses a second time. Such a form gets a row here.
import assert from 'node:assert/strict';
import {describe, test} from 'node:test';
import type {Page} from 'playwright-core';
import {realNameOf} from '../simulator/account/realName';
import {cardsOf} from '../simulator/money/bankCards';
import type {Simulator} from '../simulator/server';
import {ACCOUNTS, type Account} from '../simulator/world';
import {API_PATHS, type ApiPath} from '../src/core/network/apiPaths';
import {WHOLE_APP} from './support/chatPhone';
import {field, shownScreen} from './support/find';
import {pushScreen} from './support/moneyForms';
import {enterCode} from './support/oneTimeCode';
import {GALLERY, withBrowser} from './support/phone';
import {enterPin} from './support/pin';
import {signIn, submitLogin, submitPassword} from './support/signIn';
import {arrives, choose, confirmAlert, enter, leaves, sees} from './support/steps';
import {storedLogin} from './support/storedLogin';
import {calm, isTold, press} from './support/watch';

const startPlatform = withBrowser(GALLERY);
const {player, playerWithoutPin, onNewDevice, withoutContact, withOldPassword, agent} = ACCOUNTS;

/**
 * Used by the password rows and by registration. Those rows end with a sign-in that uses it, which
 * can succeed only if the platform carried out the request whose answer was lost.
 */
const FRESH = 'fresh2468';

/** The refusal has left the user on his form. */
const takeOffer = async (page: Page) => {
  // The button is looked up inside the dialog, because the login screen has a 'Sign in' of its
  // own.
  await sees(page, 'Your earlier try may have worked.');
  await choose(page.getByRole('alertdialog'), 'Sign in');
};

/**
 * One row of the table. The test loop loses the next answer on `path`, runs `send`, then `again`
 * if the row has one, and lets `ends` prove that the platform did the work the first time.
 */
type Form = {
  /**
   * Has to be the request that the last step of `send` sets off. With another path the loss would
   * never meet the form under test.
   */
  path: ApiPath;
  /** Signed in unless this says no. */
  account?: Account;
  /**
   * The app then starts on the login screen without a stored login, and `send` has to find its own
   * way to the form.
   */
  isSignedOut?: boolean;
  /** Up to the press that sends the request. */
  send: (page: Page, server: Simulator) => Promise<unknown>;
  /** Where no question tells what has become of it, the next press does. */
  again?: (page: Page) => Promise<unknown>;
  /**
   * The account is looked up in the simulator's world after the presses, so a row can compare what
   * the platform has stored with what was typed.
   */
  ends: (page: Page, account: Account, server: Simulator) => unknown;
};

const FORMS: Record<string, Form> = {
  'a new phone number': {
    path: API_PATHS.API_BIND_MOBILE,
    // Two codes are needed, one to leave `phoneChange` and one for the new number. Waiting until
    // the first screen is gone keeps the second code from being typed into the old form.
    async send(page, server) {
      await pushScreen(page, 'phoneChange', {});
      await enterCode(page, server);
      await choose(page, 'Next');
      await leaves(page, 'phoneChange');
      // Typed with a leading zero, which is not stored: 0198765432 ends up as 198765432 in the
      // account.
      await enter(field(page, 'Please enter new mobile number'), '0198765432');
      await enterCode(page, server);
      await choose(page, 'Done');
    },
    ends: (page, account) => leaves(page, 'phoneNew').then(() => assert.equal(account.Mobile, '198765432')),
  },

  'a removed card': {
    path: API_PATHS.API_BANK_REMOVE,
    async send(page, server) {
      const [card] = cardsOf(server.world, player);
      // The card list goes underneath the code screen, so that `ends` can find it there again and
      // see that the card is gone.
      await pushScreen(page, 'bank', {});
      await pushScreen(page, 'verifyCode', {type: 'BANK_DELETE_LIST', Id: card?.Id});
      await enterCode(page, server);
      await choose(page, 'OK');
    },
    async ends(page) {
      await confirmAlert(page, 'Successful');
      await shownScreen(page, 'bank')
        .getByText(/not bound|No bank/i)
        .waitFor();
    },
  },

  'a real name by UID': {
    path: API_PATHS.API_REAL_NAME_UID,
    account: playerWithoutPin,
    async send(page, server) {
      await pushScreen(page, 'realNameAuthUID', {});
      // The form is filled with the details of `player`, while the one signed in is
      // `playerWithoutPin`.
      await field(page, 'UID').fill(player.UID);
      await field(page, 'Full Name').fill(player.NickName);
      await field(page, 'Account number').fill(realNameOf(player).BankAccountNo ?? '');
      await enterCode(page, server);
      await choose(page, 'OK');
    },
    ends: (page) => arrives(page, 'realNameExamine'),
  },

  'a reset PIN': {
    path: API_PATHS.API_CHANGE_PIN,
    async send(page, server) {
      await pushScreen(page, 'verifyCode', {type: 'PIN_RESET'});
      await enterCode(page, server);
      await choose(page, 'OK');
      // The same six digits twice over, 975310 and 975310.
      await enterPin(page, '975310975310');
    },
    again: (page) => choose(page, 'OK'),
    // Nothing tells which PIN counts, so it takes another code.
    ends: (page) => confirmAlert(page, /please re-send/).then(() => arrives(page, 'verifyCode')),
  },

  'a new password': {
    path: API_PATHS.API_PASSWORD_CHANGE,
    async send(page) {
      await pushScreen(page, 'passwordChange', {});
      await enter(field(page, 'Old password'), player.Password);
      await submitPassword(page, FRESH);
    },
    again: (page) => choose(page, 'OK'),
    // The spread keeps the UID and replaces only the password, so this sign-in fails if the old
    // password is still the valid one.
    ends: (page) => takeOffer(page).then(() => signIn(page, {...player, Password: FRESH})),
  },

  'a demanded password': {
    path: API_PATHS.API_PASSWORD_CHANGE,
    account: withOldPassword,
    isSignedOut: true,
    // The platform turns this login down with a demand for a new password, so the alert has to be
    // confirmed before the password form can be filled.
    async send(page) {
      await submitLogin(page, withOldPassword);
      await confirmAlert(page, 'Please reset login password');
      await submitPassword(page, FRESH);
    },
    again: (page) => choose(page, 'OK'),
    ends: (page) => takeOffer(page).then(() => signIn(page, {...withOldPassword, Password: FRESH})),
  },

  'a recovered password': {
    path: API_PATHS.API_FORGET_PASSWORD,
    isSignedOut: true,
    async send(page, server) {
      await pushScreen(page, 'uidFind', {type: 1});
      await press(page.getByRole('tab', {name: 'Email OTP'}));
      await field(page, 'Email').fill(player.Email);
      await enterCode(page, server);
      await choose(page, 'Next');
      await submitPassword(page, FRESH);
    },
    again: (page) => choose(page, 'OK'),
    ends: (page) => takeOffer(page).then(() => signIn(page, {...player, Password: FRESH})),
  },

  'a bound device': {
    path: API_PATHS.API_BIND_DEVICE,
    isSignedOut: true,
    async send(page, server) {
      await submitLogin(page, onNewDevice);
      await enterCode(page, server);
      await choose(page, 'OK');
    },
    again: (page) => choose(page, 'OK'),
    // The binding has ended the session that it came from.
    ends: (page) => confirmAlert(page, 'Please sign in').then(() => signIn(page, onNewDevice)),
  },

  'a bound contact': {
    path: API_PATHS.API_BIND_EMAIL,
    isSignedOut: true,
    async send(page, server) {
      await submitLogin(page, withoutContact);
      await press(page.getByRole('tab', {name: 'Email OTP'}));
      await field(page, 'Email').fill('siti@example.com');
      await enterCode(page, server);
      await choose(page, 'OK');
    },
    again: (page) => choose(page, 'OK'),
    // Nothing is typed here. The login form must still hold what `submitLogin` entered, and one
    // press on it has to be enough to get in.
    async ends(page) {
      await takeOffer(page);
      await choose(shownScreen(page, 'login'), 'Sign in');
      await leaves(page, 'login');
    },
  },

  'a new account': {
    path: API_PATHS.API_REGISTER,
    isSignedOut: true,
    async send(page, server) {
      await pushScreen(page, 'register', {referrerInfo: {UserId: agent.Code, UID: agent.UID, FullName: 'Agent'}});
      await field(page, 'Please enter UID').fill('newbie01');
      await field(page, 'Please set a password').fill(FRESH);
      await field(page, 'Please confirm password').fill(FRESH);
      await press(page.getByRole('checkbox', {name: 'I have read & agree the'}));
      await field(page, 'Please enter mobile number').fill('198765432');
      await enterCode(page, server);
      await choose(page, 'OK');
    },
    again: (page) => choose(page, 'OK'),
    // This account exists only if the lost registration was carried out. The `account` handed to
    // `ends` is `player` here and goes unused.
    ends: (page) => takeOffer(page).then(() => signIn(page, {UID: 'newbie01', Password: FRESH})),
  },
};

describe('what was done without an answer is not reported as failed', {concurrency: 3}, () => {
  // A row without an account runs as `player`, also when it starts signed out.
  for (const [name, {path, account = player, isSignedOut, send, again, ends}] of Object.entries(FORMS))
    test(name, async (t) => {
      const {server, openPhone} = await startPlatform(t);
      // For a signed-out row the spread gets `false`, which adds no options, so the phone opens
      // without a login.
      const page = await openPhone({path: WHOLE_APP, ...(!isSignedOut && storedLogin(server, account))});
      await arrives(page, isSignedOut ? 'login' : 'games');
      // Only one answer is lost. The second press gets a real one, and that is the refusal which
      // the row is about.
      server.loseNext(path);
      await send(page, server);
      if (again) {
        // The toast proves that the first answer was really lost before the form is sent again.
        // Rows without `again` skip this, since their screen moves on without a second press.
        await isTold(page, 'Network connect error');
        // Some of these requests are dropped within a second of the last.
        await calm(page, 1100);
        await again(page);
      }
      // `assert.fail()` throws, so a missing account ends the test here and `ends` gets a defined
      // one.
      await ends(page, server.world.findAccount(account.UID) ?? assert.fail(), server);
    });
});
