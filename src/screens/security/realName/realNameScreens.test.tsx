import {fireEvent, screen, within} from '@testing-library/react-native';
import {openRoute, press, shows, type, wait} from '@/core/navigation/routeForTests';
import {API_PATHS} from '@/core/network/apiPaths';
import {ok, type Reply} from '@/core/network/platformForTests';
import {t} from '@/i18n';
import {pickPhotos} from '@/platform/media/pickPhotos';
import {reportError} from '@/platform/services/crashReports';
import {RealNameAuthScreen} from './RealNameAuthScreen';
import {RealNameAuthUidScreen} from './RealNameAuthUidScreen';
import {RealNameExamineScreen} from './RealNameExamineScreen';
import {RealNameFailScreen} from './RealNameFailScreen';
import {RealNameMethodScreen} from './RealNameMethodScreen';
import {applicationFields, bankCurrencies} from './realNameRules';
import {RealNameStatusScreen} from './RealNameStatusScreen';

jest.useFakeTimers();
beforeEach(() => jest.advanceTimersByTime(5000));

const {API_AUTH_SMS: SEND, API_REAL_NAME_UID: SAVE, API_USER_PROTOCOL: PROTOCOL} = API_PATHS;

test('an application is trimmed, and names a photo only when it has one', () => {
  const entries = {
    realName: 'Ali ',
    info: ' hi ',
    bankNo: '12345678',
    Currency: 'MYR',
    selBank: {BankCode: 'A', BankName: 'B'},
  };
  const fields = {
    RealName: 'Ali',
    Information: 'hi',
    BankCode: 'A',
    BankAccountNo: '12345678',
    BankName: 'B',
    Currency: 'MYR',
  };
  expect(applicationFields(entries)).toStrictEqual(fields);
  expect(Object.keys(applicationFields(entries, new Blob()))).toEqual([
    'RotateFlipType',
    'files',
    ...Object.keys(fields),
  ]);
  expect([bankCurrencies([{Currency: 'USD'}], 'THB'), bankCurrencies([], 'THB')]).toEqual([[], [{Currency: 'THB'}]]);
});

describe('the verification by bank account', () => {
  const {API_BANK_LIST_USER: CARDS, API_REAL_NAME_SAVE: APPLY, API_REAL_NAME_GET: RECORD} = API_PATHS;
  const card = {Id: 1, BankCode: 'MAY_MYR', BankName: 'Maybank', BankAccountName: 'Ali B', BankCard: '12345678'};

  async function fillFromCard(replies: Record<string, Reply>, app = {}) {
    const setting = {replies: {...replies, [CARDS]: ok([card])}, state: {app}};
    const opened = openRoute('realNameAuth', RealNameAuthScreen, {}, setting);
    await press(/ >$/);
    const sheet = within(screen.getByLabelText(t('page.Common_Sel_Bank01')));
    fireEvent.press(sheet.getByRole('radio'));
    fireEvent.press(sheet.getByText('OK'));
    await wait();
    return opened;
  }

  test.each<[string, Reply, number, string]>([
    ['ends on the submitted page', ok({Status: 1}), 1, 'realNameStatus'],
    ['that is an exception ends on the record', ok({Status: 8}), 8, 'realNameExamine'],
    ['whose answer is lost ends on the record', 'offline', 1, 'realNameExamine'],
    ['whose first answer was lost ends on the record', {Status: 'E169'}, 1, 'realNameExamine'],
  ])('from a saved card %s', async (_, reply, UserIsRealNameStatus, routeName) => {
    const record = ok({UserIsRealNameStatus, RealName: 'Ali B'});
    const {top, store, sentTo} = await fillFromCard({[APPLY]: reply, [RECORD]: record});
    await press('OK');
    await wait(2000);
    expect(top()).toMatchObject({routeName, params: {RealName: 'Ali B'}});
    // Where one answer was lost, the next may be, too.
    expect(sentTo(RECORD).length).toBeLessThan(2);
    expect(store.getState().user.UserIsRealNameStatus).toBe(1);
  });

  test('says so, and reports it, when its picture can be read no more', async () => {
    const {sentTo} = await fillFromCard({}, {IsRealNameAuthImg: true});
    const picture = {path: 'gone.jpg', name: 'gone.jpg', size: 9, width: 9, height: 9, isVideo: false};
    jest.mocked(pickPhotos).mockResolvedValueOnce([picture]);
    await press(t('page.Common_Proof'));
    fireEvent.press(screen.getByText(t('page.Common_Photo')));
    await wait();
    await press('OK');
    expect([shows('Upload failed'), sentTo(APPLY)]).toEqual([true, []]);
    expect(reportError).toHaveBeenCalledWith(new Error('There is no such file'));
  });

  test('says so and keeps the form when it is turned away without an application', async () => {
    const {top} = await fillFromCard({[APPLY]: {Status: 'E169'}, [RECORD]: ok({UserIsRealNameStatus: 2})});
    await press('OK');
    expect(screen.getByText('Upload failed')).toBeTruthy();
    await wait(2000);
    expect(screen.getByDisplayValue('12345678')).toBeTruthy();
    expect(top()?.routeName).toBe('realNameAuth');
  });
});

describe('the verification by UID', () => {
  async function fillIn(saved: Reply) {
    const replies = {[PROTOCOL]: ok(''), [SEND]: ok({UserId: '77'}), [SAVE]: saved};
    const opened = openRoute('realNameAuthUID', RealNameAuthUidScreen, {}, {replies});
    await wait();
    type('UID', 'abc1234');
    await press('Send');
    type('Full Name', 'Ali ');
    type('Account number', '12345678');
    type('Please enter OTP', '654321');
    return opened;
  }

  test.each([
    [8, 8],
    [1, 0],
  ])('answered with status %i shows the record with %i', async (Status, UserIsRealNameStatus) => {
    const {sentTo, top} = await fillIn(ok({Status, UID: null}));
    await press('OK');
    expect(sentTo(SEND)).toEqual([{UID: 'abc1234', SendId: expect.any(String) as string}]);
    expect(sentTo(SAVE)).toMatchObject([{UID: 'abc1234', UserId: '77', RealName: 'Ali', CheckMode: 1, Code: '654321'}]);
    expect(top()).toMatchObject({routeName: 'realNameExamine', params: {UID: 'AB***234', UserIsRealNameStatus}});
  });

  test("never pairs another UID with the first one's owner", async () => {
    const {sentTo, top} = await fillIn(ok({}));
    type('UID', 'xyz9876');
    await press('OK');
    expect([sentTo(SAVE), top()?.routeName]).toEqual([[], 'realNameAuthUID']);
    type('Please enter OTP', '654321');
    await press('OK');
    expect([sentTo(SAVE), top()?.routeName]).toEqual([[], 'realNameStatus']);
  });

  test('asks at once for a code to the right UID, and not again for the first', async () => {
    const {sentTo} = await fillIn(ok({}));
    type('UID', 'abc12345');
    await press('Send');
    type('UID', 'ABC1234');
    screen.getByText(/^Resend\(23\d\)$/);
    expect(sentTo(SEND)).toMatchObject([{UID: 'abc1234'}, {UID: 'abc12345'}]);
  });

  test('draws its page again for no key and no second', async () => {
    await fillIn(ok({}));
    type('Please enter OTP', '6');
    const render = jest.spyOn(RealNameAuthUidScreen.prototype, 'render');
    type('Please enter OTP', '65');
    type('Full Name', 'Ali B');
    await wait(3000);
    expect(screen.getByText('Resend(237)')).toBeTruthy();
    expect(render).not.toHaveBeenCalled();
    render.mockRestore();
  });

  test('that is refused because it was made shows the record, whose status may be a text', async () => {
    const {top, replies} = await fillIn({Status: 'E100'});
    replies[API_PATHS.API_REAL_NAME_GET] = ok({UserIsRealNameStatus: '8'});
    await press('OK');
    expect(top()).toMatchObject({routeName: 'realNameExamine', params: {UserIsRealNameStatus: 8}});
  });

  test('starts over when the platform refuses it', async () => {
    const {top} = await fillIn({Status: 'E100'});
    await press('OK');
    expect(top()).toMatchObject({routeName: 'realNameStatus', params: {isUID: true}});
    expect(screen.queryByDisplayValue(/./)).toBeNull();
    expect(screen.getByText('Send')).toBeTruthy();
  });

  test('is refused where the platform sends no codes for it', async () => {
    const app = {VerifyConfig: {RealNameVerification: {EnableType: 0}}};
    const {top} = openRoute('realNameMethod', RealNameMethodScreen, {}, {state: {app}});
    await press('Cross-border UID verification');
    expect(screen.getByText('Failed, please contact customer service')).toBeTruthy();
    expect(top()?.routeName).toBe('realNameMethod');
  });
});

test.each([
  [{type: 'REAL_NAME_AUTH_WALLET'}, [], ['tab', 'wallet']],
  [{type: 'REAL_NAME_AUTH_WALLET'}, ['realNameMethod'], ['tab']],
  [{type: 'REAL_NAME_AUTH_WALLET', isUID: true}, [], ['tab', 'wallet', 'bank']],
  [{type: 'REAL_NAME_AUTH_BANK'}, [], ['tab', 'wallet', 'bank']],
  [{}, [], ['tab']],
] as const)('the page after a submit with %j above %j leads back to %j', async (params, more, left) => {
  const {stack} = openRoute('realNameStatus', RealNameStatusScreen, params, {below: ['wallet', 'bank', ...more]});
  await press('Done');
  expect(stack()).toEqual(left);
});

test.each([
  ['a path that is empty', ok('')],
  ['a text that cannot be fetched', ok('protocol/en-7.json')],
  ['a broken connection', 'offline' as const],
])('an exception shows its record without a reason after %s', async (_, reply) => {
  openRoute('realNameExamine', RealNameExamineScreen, {UserIsRealNameStatus: 8}, {replies: {[PROTOCOL]: reply}});
  expect(screen.queryByText('Audit exception')).toBeNull();
  await wait();
  expect(screen.getByText('Audit exception')).toBeTruthy();
  expect(screen.queryByText(/^Reason/)).toBeNull();
});

test('the failure page names the reason and leads to another verification', async () => {
  const {top} = openRoute('realNameExamine', RealNameFailScreen, {UserIsRealNameStatus: 2, Reason: 'Blurred'});
  await press('OK');
  expect(screen.getByText(/:Blurred$/)).toBeTruthy();
  expect(top()?.routeName).toBe('realNameMethod');
});

test.each([
  [10, 'Cancelled successfully'],
  [1, 'Cancellation failed during review'],
])('a refused cancellation of a record with the status %i says: %s', async (UserIsRealNameStatus, told) => {
  const replies = {
    [API_PATHS.API_REAL_NAME_CANCEL]: {Status: 'E106'},
    [API_PATHS.API_REAL_NAME_GET]: ok({UserIsRealNameStatus}),
  };
  openRoute('realNameExamine', RealNameExamineScreen, {UserIsRealNameStatus: 1}, {replies});
  await press('Cancel');
  await press('OK');
  expect(screen.getByText(told)).toBeTruthy();
});
