import {peerRow} from '@/core/chat/chatFixtures';
import {ok, pretendPlatform} from '@/core/network/platformForTests';
import {makeStore} from '@/core/store/storeForTests';
import {openPartnerDetails} from './roomPeople';

jest.mock('@/core/overlay/Loading', () => ({Loading: {show: jest.fn(), hidden: jest.fn()}}));
jest.mock('@/core/overlay/Toast', () => ({Toast: {}}));

jest.useFakeTimers();

test.each([
  ['friend, whose own name the contacts know', 2, 'Sis'],
  ['former friend', 0, 'Siti'],
])('a group made from the chat with a %s never tells his alias', async (_, Status, Name) => {
  pretendPlatform({'': ok({Status, Name: 'Sis', FullName: 'Siti'})});
  const navPush = jest.fn();
  const screen = {props: {dispatch: makeStore().dispatch}, navPush, isOnTop: () => true};
  openPartnerDetails(screen, peerRow({chatName: 'Sis'}), null);
  await jest.advanceTimersByTimeAsync(100);
  expect(navPush.mock.calls).toMatchObject([['mucPre', {memberArr: [{Name}]}]]);
});
