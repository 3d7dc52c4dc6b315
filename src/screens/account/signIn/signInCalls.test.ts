import {ok, pretendPlatform, type Reply} from '@/core/network/platformForTests';
import {AppStorage} from '@/core/storage/appStorage';
import {makeStore} from '@/core/store/storeForTests';
import {isLatestSignIn} from '../completeSignIn';
import {doLogin} from './signInCalls';

jest.mock('@/core/overlay/Loading', () => ({Loading: {show: jest.fn(), hidden: jest.fn()}}));
jest.mock('@/core/overlay/Toast', () => ({Toast: {}}));

const TYPED = {account: 'ali123', password: 'secret1', isRemember: false};
const answer = (BandingType: number) => ({Token: 'half', BandingType, UserType: 11, Code: '1', UID: 'ALI123'});
const titled = (kind: string, words: string) => ({kind, title: expect.stringContaining(words) as unknown});

test.each<[string, Reply, object, string | null]>([
  ['an unknown binding type', ok(answer(7)), {kind: 'signedIn'}, 'half'],
  ['a missing contact', ok(answer(1)), {kind: 'bindContact'}, 'half'],
  ['an account on hold', ok(answer(2)), {kind: 'stay'}, 'half'],
  ['a new device', ok(answer(3)), {kind: 'bindDevice'}, 'half'],
  ['a barred area', ok(answer(4)), titled('alert', 'in this area'), 'half'],
  ['a success without an answer', ok(), {kind: 'toast'}, null],
  ['a demanded password', {Status: 'S106', data: answer(0)}, titled('changePassword', 'reset'), 'half'],
  ['a wrong password', {Status: 'E105', data: 3}, titled('wrongPassword', 'password is incorrect'), null],
  ["a demand for the agents' site", {Status: 'E256'}, titled('alert', 'agent site'), null],
  ['a session code', {Status: 'E145', data: answer(0)}, {kind: 'toast'}, null],
  ['maintenance', {Status: 'E188'}, {kind: 'stay'}, null],
  ['no connection', 'offline', {kind: 'toast'}, null],
])('a sign-in that meets %s', async (_, reply, outcome, token) => {
  pretendPlatform({'/Login/LoginIn': reply});
  const store = makeStore();
  expect(await store.dispatch(doLogin(TYPED))).toMatchObject(outcome);
  expect(store.getState().user.Token).toBe(token);
});

test.each<[string, kept: string, Reply]>([
  ['a success', '', ok(answer(0))],
  ['a new device', '', ok(answer(3))],
  ['a demanded password', '', {Status: 'S106', data: answer(0)}],
  ['a wrong password', 'older1', {Status: 'E105', data: 3}],
  ['no connection', 'older1', 'offline'],
])('after %s with another password than the stored one, the phone keeps "%s"', async (_, Password, reply) => {
  const saved = {Account: 'ALI@X.TEST', UID: 'ALI123', NickName: '', AvatarId: 0, AvatarImg: '', IsRemember: true};
  await AppStorage.saveLoginAccounts({...saved, Password: 'older1'});
  pretendPlatform({'/Login/LoginIn': reply});
  await makeStore().dispatch(doLogin(TYPED));
  expect(await AppStorage.getLoginAccounts()).toMatchObject([{...saved, Password}]);
});

test.each([{}, {Token: null}, {Token: ''}])('a new device that gets %j can be bound all the same', async (token) => {
  pretendPlatform({'/Login/LoginIn': ok({...answer(3), Token: undefined, ...token})});
  const {dispatch} = makeStore();
  const outcome = await dispatch(doLogin(TYPED));
  expect(outcome.kind === 'bindDevice' && dispatch(isLatestSignIn(outcome.answer))).toBe(true);
});

test('a second sign-in within a second ends without a request', async () => {
  const {requests} = pretendPlatform({'/Login/LoginIn': ok(answer(0))});
  const {dispatch} = makeStore();
  const outcomes = await Promise.all([dispatch(doLogin(TYPED)), dispatch(doLogin(TYPED))]);
  expect(outcomes.map(({kind}) => kind)).toEqual(['signedIn', 'stay']);
  expect(requests).toHaveLength(1);
});
