import {openForTests} from '@/core/database/openForTests';
import {resetTo} from '@/core/navigation/navActions';
import {currentPath} from '@/core/navigation/navUtil';
import type {ApiPath} from '@/core/network/apiPaths';
import {ok, pretendPlatform, type Reply} from '@/core/network/platformForTests';
import {makeStore} from '@/core/store/storeForTests';
import type {UserRecord} from '@/core/store/userRecord';
import type {SessionView} from './sessionView';

export const USER_CODE = '10001';

type Replies = Partial<Record<ApiPath, Reply>>;

/** Lets every request that is under way end, and those that follow from it. */
export async function answers() {
  for (let turn = 0; turn < 20; turn++) await new Promise((resolve) => setImmediate(resolve));
}

/** A cash player in the tab set, with an empty database, a pretended platform and a view that notes its calls. */
export async function signedInUser(user: Partial<UserRecord> = {}, replies: Replies = {}) {
  await openForTests();
  const platform = pretendPlatform({
    '/PlayerInfo/GetPlayerAccountInfo': ok({}),
    '/Token/GetOrderToken': ok('order-token'),
    '/Friend/GetPlayerFriendList': ok({List: [], MaxId: 0}),
    '/message/GetOfflinePushMessage': ok([]),
    // A sign-out that gets no answer would be repeated for ever.
    '/Login/PlayerLogout': ok(),
    ...replies,
  });
  const store = makeStore({user: {Token: 'token', Code: USER_CODE, UserType: 11, ...user}});
  store.dispatch(resetTo('tab'));
  const view = {
    showAlert: jest.fn<void, Parameters<SessionView['showAlert']>>(),
    isAlertShown: jest.fn(() => false),
    showInfo: jest.fn(),
    showReward: jest.fn(),
  };
  return {
    store,
    view,
    replies: platform.replies,
    bodiesTo: (path: ApiPath) => platform.requests.filter(({address}) => address.endsWith(path)).map(({body}) => body),
    topRoute: () => currentPath(store.getState().nav).at(-1),
  };
}
