import type {Failure, RequestDescription} from '@/core/network/callApi';
import {resultText} from '@/i18n';
import type {CodeNotice} from './codeFailures';
import {CodeMachine, type CodeSetup} from './codeMachine';
import {Channel, CODE_RULES, type CodeRules} from './codeRules';

let mockTags = 0;
jest.mock('@/components/validation/stringUtil', () => ({getLetterRadom4: () => `tag${++mockTags}`}));
jest.useFakeTimers();

const BOUND = {areaCode: '66', phone: '812345678', email: 'own@mail.test'};
const PUZZLE = {Status: 'E281', Data: {Number: 21, Token: 'abc', ErrorCount: 2, RefreshesCount: 2, CountDown: 5}};

function open(rules: CodeRules, setup: Partial<CodeSetup> = {}) {
  mockTags = 0;
  const requests: RequestDescription[] = [];
  const told: CodeNotice[] = [];
  const screen = {isOnTop: true};
  const host = {
    request: (description: RequestDescription) => void requests.push(description),
    after: (ms: number, step: () => void) => void setTimeout(step, ms),
    tell: (notice: CodeNotice) => void told.push(notice),
    isOnTop: () => screen.isOnTop,
    redraw() {},
    dismissKeyboard() {},
  };
  const code = new CodeMachine(host, rules, {owner: {UID: 'U1', UserId: '7'}, bound: BOUND, areaCodes: [], ...setup});
  /** "taken" is an answer that the middleware keeps for the whole app. */
  const answer = (outcome: Failure | 'success' | 'taken') => {
    const {success, failCatch, done} = requests.at(-1) ?? {};
    if (outcome === 'success' && typeof success === 'function') success('data');
    if (outcome !== 'success' && outcome !== 'taken') failCatch?.(outcome, () => {});
    done?.();
  };
  const sent = () => requests.map(({api, body}) => `${api} ${typeof body === 'string' ? body : ''}`);
  return {code, answer, sent, told, screen};
}

const TYPED_PHONE = '"AreaCode":"60","PhoneNo":"123456"';
const OWN_PHONE = '"AreaCode":"66","PhoneNo":"812345678"';
const TYPED_EMAIL = '"Email":"new@mail.test"';
const OWN_EMAIL = '"Email":"own@mail.test"';
const TAG = '"SendId":"tag1"';

test.each([
  ['bindDevice', 0, `/OTP/LoginAUTSendSms {${OWN_PHONE},"SendType":4,"UID":"U1",${TAG}}`],
  ['bindDevice', 1, `/OTP/LoginAUTSendEmail {${OWN_EMAIL},"SendType":2,${TAG}}`],
  ['largeAmount', 0, `/OTP/LargeVerifySendSms {${OWN_PHONE},"UID":"U1","SendType":4,${TAG}}`],
  ['emailChange', 1, `/OTP/ResetEmailSendMail {${OWN_EMAIL},"SendType":4,${TAG}}`],
  ['register', 1, `/OTP/RegisterSendEmail {${TYPED_EMAIL},"UserId":"7",${TAG}}`],
  ['registerVerify', 0, `/Otp/SendSms {${TYPED_PHONE},"SendType":1,"UserId":"7"}`],
  ['forgetUid', 0, `/OTP/ForgetUIDSendSms {${TYPED_PHONE},${TAG}}`],
  ['bindContact', 0, `/OTP/LoginModifySendSms {${TYPED_PHONE},"SendType":1,"UserId":"7",${TAG}}`],
  ['emailNew', 1, `/OTP/ModifySendEmail {${TYPED_EMAIL},"SendType":1,${TAG}}`],
] as const)('%s on channel %d asks once, however often the button is pressed', (screen, channel, request) => {
  const {code, sent, answer} = open(CODE_RULES[screen]);
  code.choose(channel);
  if (!code.rules.isBound) code.typeContact(code.isPhone ? '123456' : 'new@mail.test');
  code.send();
  code.send();
  expect(code.lockedSides).toBe(2);
  answer('success');
  code.send();
  expect(sent()).toEqual([request]);
  expect(code.state.secondsLeft).toBe(channel === Channel.PHONE ? 240 : 120);
});

describe('the channel', () => {
  test.each([
    [1, BOUND, Channel.PHONE, -1],
    [0, {...BOUND, phone: ''}, Channel.EMAIL, -1],
    [2, {...BOUND, phone: ''}, Channel.PHONE, 1],
    [3, BOUND, Channel.EMAIL, 0],
  ])('under rule %d with %j starts on %d and locks %d', (EnableType, bound, channel, locked) => {
    const {code} = open(CODE_RULES.phoneChange, {bound, verifyConfig: {ChangePhoneNo: {EnableType}}});
    expect([code.state.channel, code.lockedSides]).toEqual([channel, locked]);
  });

  test.each([
    ['pinReset', true],
    ['phoneChange', false],
  ] as const)('of a contact that is not bound is refused on %s', (screen, canSubmit) => {
    const {code, told} = open(CODE_RULES[screen], {bound: {...BOUND, email: ''}});
    code.typeCode('123456');
    code.choose(Channel.EMAIL);
    expect([told, code.isPhone, code.canSubmit]).toEqual([[{title: 'No associated Email'}], true, canSubmit]);
    code.typeCode('123457');
    expect(code.canSubmit).toBe(true);
  });

  test.each([
    ['forgetUid', 'http.PleaseEnterCorrectMobileNo'],
    ['bindContact', undefined],
  ] as const)('keeps its own code, and on %s leaves the error %j', (screen, error) => {
    const {code, sent} = open(CODE_RULES[screen]);
    code.typeCode('111111');
    code.send();
    code.choose(Channel.EMAIL);
    expect([sent(), code.typedCode, code.state.error]).toEqual([[], '', error]);
    code.choose(Channel.PHONE);
    expect(code.typedCode).toBe('111111');
  });
});

test('the countdown follows the clock, ends at a reset, and the next request has a new tag', () => {
  const {code, answer, sent} = open(CODE_RULES.bindDevice);
  code.send();
  answer('success');
  jest.advanceTimersByTime(3000);
  expect(code.state.secondsLeft).toBe(237);
  // The app was in the background.
  jest.setSystemTime(Date.now() + 300_000);
  jest.advanceTimersByTime(1000);
  expect([code.state.secondsLeft, code.lockedSides]).toEqual([0, -1]);

  code.send();
  expect(sent()[1]).toContain('"SendId":"tag2"');
  answer('success');
  code.typeCode('123456');
  code.reset({withNewTag: true});
  jest.advanceTimersByTime(2000);
  expect([code.state.secondsLeft, code.typedCode, code.state.SendId]).toEqual([0, '', 'tag3']);
});

describe('another contact', () => {
  const shown = ({state, typedCode, lockedSides}: CodeMachine) => [
    state.SendId,
    state.secondsLeft,
    typedCode,
    lockedSides,
  ];

  test('has a code and a wait of its own, and typing one is no way around that of the first', () => {
    const {code, answer, sent} = open(CODE_RULES.bindContact);
    code.typeContact('123456');
    code.send();
    answer('success');
    code.typeCode('111111');
    jest.advanceTimersByTime(10_000);
    code.typeContact('1234567');
    expect(shown(code)).toEqual(['tag2', 0, '', -1]);
    code.send();
    answer('success');
    jest.advanceTimersByTime(10_000);
    expect(shown(code)).toEqual(['tag2', 230, '', 2]);
    // The platform takes both for the same number.
    for (const first of ['123456', '0123456']) {
      code.typeContact(first);
      code.send();
      expect(shown(code)).toEqual(['tag1', 220, '111111', 2]);
    }
    code.setAreaCode('66');
    expect(shown(code)).toEqual(['tag3', 0, '', -1]);
    expect(sent()).toHaveLength(2);
  });

  test.each<[Failure | 'success', secondsLeft: number]>([
    ['success', 240],
    ['HttpConnectError', 0],
    [PUZZLE, 0],
  ])('that is typed before the answer %j has nothing to do with it', (outcome, secondsLeft) => {
    const {code, answer, told} = open(CODE_RULES.register);
    code.typeContact('123456');
    code.send();
    code.typeContact('1234567');
    answer(outcome);
    expect([shown(code), told, code.state.puzzle.challenge]).toEqual([['tag2', 0, '', -1], [], undefined]);
    code.typeContact('123456');
    expect([code.state.SendId, code.state.secondsLeft]).toEqual(['tag1', secondsLeft]);
  });
});

describe('the puzzle', () => {
  function openOnPuzzle() {
    const opened = open(CODE_RULES.pinReset);
    opened.code.send();
    opened.answer(PUZZLE);
    return opened;
  }

  test('is answered under the same tag, signed; a refused answer brings one refresh and no more', () => {
    const {code, answer, sent, told} = openOnPuzzle();
    code.passPuzzle(227);
    answer({Status: 'E283'});
    answer({Status: 'E283'});
    const fields = `${OWN_PHONE},"UID":"U1","SendType":4`;
    expect(sent().slice(1)).toEqual([
      `/OTP/ResetPaytPwSendSms {${fields},${TAG},"Token":"abc","Number":21,"Distance":227,"Sign":"e37c5f661ba4f6d1cf78470599a7cdfe"}`,
      `/RefreshGraphics/AuthenticationRefreshSmsVerifCode {${fields},"SendId":"tag2"}`,
    ]);
    expect(told).toEqual([{toast: 'validation error'}, {toast: 'validation error'}]);
    expect(code.state.puzzle).toMatchObject({challenge: PUZZLE.Data, verifyStatus: 2});
  });

  test.each([
    ['success', 'closed', []],
    ['taken', 'closed', []],
    ['HttpConnectError', 'started over', [{toast: 'Network connect error'}]],
    [{Status: 'E282'}, 'closed', [{content: 'Frequent operations, please try again later'}]],
    [{Status: 'E107'}, 'closed', [{toast: 'User not found'}]],
    [{Status: 'E281', Data: null}, 'closed', [{toast: resultText('E281')}]],
  ] as const)('after %j is %s', (outcome, end, notices) => {
    const {code, answer, told} = openOnPuzzle();
    code.passPuzzle(227);
    answer(outcome);
    const {puzzle, isSending} = code.state;
    expect(puzzle).toMatchObject(end === 'closed' ? {challenge: undefined} : {challenge: PUZZLE.Data, verifyStatus: 2});
    expect([told, isSending]).toEqual([notices, false]);
  });

  test('counts for each channel apart, and beyond its closing', () => {
    const {code, answer} = openOnPuzzle();
    [1, 2, 3].forEach(code.missPuzzle);
    expect(code.state.puzzle.counters[Channel.PHONE]).toEqual({slidesLeft: 0, received: 1, isLockoutDue: false});
    for (const channel of [Channel.EMAIL, Channel.PHONE]) {
      code.closePuzzle();
      code.choose(channel);
      code.send();
      answer(PUZZLE);
    }
    expect(code.state.puzzle.counters).toEqual([
      {slidesLeft: 2, received: 2, isLockoutDue: true},
      {slidesLeft: 2, received: 1, isLockoutDue: false},
    ]);
  });

  test('neither speaks nor asks again once its screen has closed', () => {
    const {code, answer, sent, told, screen} = openOnPuzzle();
    code.passPuzzle(227);
    screen.isOnTop = false;
    answer({Status: 'E283'});
    expect([sent().length, told]).toEqual([2, []]);
  });
});

test.each([
  [{Status: 'E178', Data: 2}, [{content: 'SMS verification code error, you can try again 2 times'}]],
  [{Status: 'E202', Data: '1'}, [{content: 'Email verification code is wrong, you can try again 1 times'}]],
  [{Status: 'E178', Data: 0}, [{content: 'Incorrect verification code'}]],
  [{Status: 'E202'}, [{content: 'Incorrect verification code'}]],
  [{Status: 'E208'}, [{content: 'The verification code is invalid, please try again'}]],
  [{Status: 'E279'}, [{content: 'SMS verification code is invalid, please re-send'}]],
  [{Status: 'E283'}, [{toast: 'validation error'}]],
  ['HttpConnectError', [{toast: 'Network connect error'}]],
  ['taken', []],
] as const)('a check goes once, explains %j, and can be made again', (outcome, notices) => {
  const {code, answer, sent, told} = open(CODE_RULES.bindDevice);
  const success = jest.fn();
  const check = () => code.check({api: '/Check', body: {}, success});
  check();
  check();
  answer(outcome);
  expect([sent().length, told]).toEqual([1, notices]);
  check();
  answer('success');
  expect(success.mock.calls).toEqual([['data']]);
});
