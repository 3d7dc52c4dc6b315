/*
 * Checks what happens when a sign-in is held up because the device is new or the account has no
 * contact. Each test changes the simulated account or puzzle first, signs in up to the extra
 * screen, and goes through the code that proves the user. Puzzles, misses and broken answers are
 * set on the server in the order in which the phone will meet them. The results are read from the
 * page, from the requests and from the simulator's own records.
 */
import assert from 'node:assert/strict';
import {describe, test} from 'node:test';
import {demandPuzzle} from '../simulator/account/puzzles';
import {signInRecordOf} from '../simulator/account/signIn';
import {ACCOUNTS} from '../simulator/world';
import {button, field} from './support/find';
import {
  codeField,
  distanceToGap,
  dragSlider,
  enterCode,
  freeSlider,
  readCode,
  sendButton,
  solvePuzzle,
  wrongCode,
} from './support/oneTimeCode';
import {withBrowser} from './support/phone';
import {sentTo} from './support/requests';
import {loginForm, signIn, submitLogin} from './support/signIn';
import {arrives, choose, confirmAlert, leaves} from './support/steps';
import {isTold, press} from './support/watch';

const startPlatform = withBrowser();
const {onNewDevice, withoutContact, creditMember} = ACCOUNTS;
const SMS_PATH = '/OTP/LoginAUTSendSms';
const REFRESH_PATH = '/RefreshGraphics/AuthenticationRefreshSmsVerifCode';
/**
 * How far one press of an arrow key moves the slider. If the slider's step changes, this must
 * change with it, or the keyboard test stops beside the gap.
 */
const KEY_STEP = 5;

describe('a new device', {concurrency: 3}, () => {
  test('is bound by a code behind the puzzle, which outlasts a miss and a lost connection', async (t) => {
    const {server, openPhone} = await startPlatform(t);
    const page = await openPhone();
    await submitLogin(page, onNewDevice);
    await page.getByText('+60 12***001').waitFor();

    // Set after the sign-in and before the code is asked for, so the puzzle stands in front of
    // this request.
    demandPuzzle(server.world);
    await press(sendButton(page));
    await dragSlider(page, 20);
    await isTold(page, 'validation error');
    // Spoils one answer only. The first right solution thus ends in a network error, and the
    // puzzle must still be there to be solved again.
    server.garbleNext(SMS_PATH);
    await solvePuzzle(page, server);
    await isTold(page, 'Network connect error');
    await solvePuzzle(page, server);
    const {code, SendId} = await readCode(page, server);
    // The three requests share one SendId, and it is the one that the delivered code belongs to. A
    // new id after the miss or the lost connection would fail here.
    assert.deepEqual(
      sentTo(server, SMS_PATH).map((body) => body.SendId),
      [SendId, SendId, SendId],
    );

    // Without its first digit the code is too short, and OK must stay disabled.
    await codeField(page).fill(code.slice(1));
    assert.ok(await button(page, 'OK').isDisabled());
    await codeField(page).fill(code);
    await choose(page, 'OK');
    await leaves(page, 'bindDevice');
    await arrives(page, 'games');

    // The rest of the list must be empty: the device is bound by a single request. Its device
    // header is then compared with what the simulator stored.
    const [binding, ...repeats] = server.requestsTo('/Device/BindingDevice');
    assert.deepEqual(repeats, []);
    assert.equal(signInRecordOf(server.world, onNewDevice).devices[0]?.DeviceId, binding?.headers.userdeviceid);
    // The sign-in was stored, so the next start needs none.
    await page.reload();
    await arrives(page, 'games');
  });

  test('too many misses bring another puzzle behind a lockout, which the keyboard then solves', async (t) => {
    const {server, openPhone} = await startPlatform(t);
    const page = await openPhone();
    await submitLogin(page, onNewDevice);
    // ErrorCount 1 lets a single miss bring the lockout, so one short drag is enough. With a
    // CountDown of 2 the seconds in the message are a single digit, as the pattern below expects.
    demandPuzzle(server.world, {ErrorCount: 1, RefreshesCount: 2, CountDown: 2});
    await press(sendButton(page));
    await dragSlider(page, 20);
    await isTold(page, /^Too many errors, please try again later \(\d\)$/);

    // Whole key presses rarely hit the gap exactly. A distance of 123 gives 24.6, so 25 presses
    // and a stop at 125; rounding leaves the slider at most 2.5 away.
    const steps = Math.round((await distanceToGap(page, server)) / KEY_STEP);
    for (let step = 0; step < steps; step++) await freeSlider(page).press('ArrowRight');
    await page.keyboard.press('Enter');
    const {SendId} = await readCode(page, server);
    assert.deepEqual(
      sentTo(server, REFRESH_PATH).map((body) => body.SendId),
      [SendId],
    );
  });

  test('a finger solves the puzzle, and the back button closes only the puzzle', async (t) => {
    const {server, openPhone} = await startPlatform(t);
    const page = await openPhone({hasTouch: true, isMobile: true});
    await submitLogin(page, onNewDevice);
    demandPuzzle(server.world);
    await press(sendButton(page));
    await freeSlider(page).waitFor();
    // Escape plays the back button. The send button can be pressed again right after it, which
    // shows that the screen below the puzzle has stayed open.
    await page.keyboard.press('Escape');
    await press(sendButton(page));

    await solvePuzzle(page, server, 'finger');
    await readCode(page, server);
  });

  test('an account without a phone stays on e-mail, and a code guessed at too often is void', async (t) => {
    const {server, openPhone} = await startPlatform(t);
    // Empties the number in the simulator's own account before the phone opens, so that the
    // sign-in already meets an account without one.
    Object.assign(server.world.findAccount(onNewDevice.UID) ?? {}, {Mobile: ''});
    const page = await openPhone();
    await submitLogin(page, onNewDevice);
    await press(page.getByRole('tab', {name: 'SMS OTP'}));
    await confirmAlert(page, 'Phone number have not been bind');
    // The refused tab must not stay selected; the selection has to be on e-mail again.
    await page.getByRole('tab', {name: 'Email OTP', selected: true}).waitFor();
    await page.getByText('de***@example.com').waitFor();

    const message = await enterCode(page, server);
    // The message is the simulator's live record, so this leaves one try. The wrong code uses it
    // up, and then even the right code is refused.
    message.triesLeft = 1;
    await codeField(page).fill(wrongCode(message.code));
    await choose(page, 'OK');
    await confirmAlert(page, 'Incorrect verification code');
    await codeField(page).fill(message.code);
    await choose(page, 'OK');
    await confirmAlert(page, 'Email verification code is invalid, please re-send');
  });
});

describe('an account without a contact', {concurrency: 2}, () => {
  test('binds an e-mail address, finds the sign-in form as it was, and signs in', async (t) => {
    const {server, openPhone} = await startPlatform(t);
    const page = await openPhone();
    await submitLogin(page, withoutContact);
    await press(page.getByRole('tab', {name: 'Email OTP'}));
    await field(page, 'Email').fill('siti@example.com');
    // The code is already in its field when this returns, so only OK is left to press.
    const {code, SendId} = await enterCode(page, server);
    await choose(page, 'OK');
    await leaves(page, 'bindContact');

    // The phone fields are sent along even for an e-mail address, with an area code and an empty
    // number.
    assert.deepEqual(sentTo(server, '/PlayerInfo/BindingPlayerEmail'), [
      {AreaCode: '60', PhoneNo: '', SmsCode: code, Email: 'siti@example.com', OperationType: 0, SendId},
    ]);
    assert.equal(await loginForm(page).account.inputValue(), withoutContact.UID);
    await signIn(page, withoutContact);
  });

  test('a credit member can bind only a phone, and is told when codes were asked for too often', async (t) => {
    const {server, openPhone} = await startPlatform(t);
    // Both contacts are removed, yet the screen must offer no choice between them: a count of zero
    // tabs proves that only the phone is open to this account.
    Object.assign(server.world.findAccount(creditMember.UID) ?? {}, {Mobile: '', Email: ''});
    const page = await openPhone();
    await submitLogin(page, creditMember);
    await page.getByText('Please bind phone number first').waitFor();
    assert.equal(await page.getByRole('tab').count(), 0);

    await page.getByRole('textbox', {name: 'Please enter mobile number'}).fill('0171234567');
    // Fails one request, so the same button works when enterCode asks again.
    server.failNext('/OTP/LoginModifySendSms', 'E282');
    await press(sendButton(page));
    await confirmAlert(page, 'Frequent operations, please try again later');
    await enterCode(page, server);
    await choose(page, 'OK');
    await isTold(page, 'Successful');
    // The zero typed in front is dropped: 0171234567 is stored as 171234567.
    assert.equal(server.world.findAccount(creditMember.UID)?.Mobile, '171234567');
  });
});
