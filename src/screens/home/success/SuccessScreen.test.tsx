import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {Provider} from 'react-redux';
import {FLOW_TYPES} from '@/components/codes/flowTypes';
import {containerHoc} from '@/core/navigation/containerHoc';
import {pushRoute, resetTo} from '@/core/navigation/navActions';
import {mainStack, NavUtil} from '@/core/navigation/navUtil';
import {pages} from '@/core/navigation/pages';
import {sendRequest} from '@/core/network/sendRequest';
import {makeStore} from '@/core/store/storeForTests';
import {successMessage, type FromPage} from './successRules';
import {SuccessScreen} from './SuccessScreen';
import {successText} from './successText';

jest.mock('@/core/network/sendRequest');
jest.useFakeTimers();

const Screen = containerHoc(SuccessScreen);

test.each<[FromPage, string, string, string]>([
  ['PIN_SET_SETTING', 'E100', 'setting', 'Old'],
  ['PIN_SET_TRANSFER_AMOUNT', 'E100', 'aboutMe', 'Old'],
  ['PIN_RESET_CHANGE_PIN', 'S100', 'setting', 'New'],
  ['PIN_RESET_CHANGE_PIN', 'E100', 'noticeList', 'Old'],
  ['myInformation', 'S100', 'my', 'New'],
  ['passwordSet', 'E100', 'login', 'Old'],
  ['FORGET', 'E100', 'games', 'Old'],
])('after %s, with the account answered %s, Done leads to %s', async (fromPage, Status, target, NickName) => {
  jest.mocked(sendRequest).mockResolvedValue({kind: 'envelope', envelope: {Status, Data: {NickName: 'New'}}});
  const store = makeStore({user: {Token: 'token', NickName: 'Old'}});
  // The page has no route, so it takes the place of the last of these.
  [resetTo('tab'), pushRoute('setting'), pushRoute('aboutMe'), pushRoute('noticeList')].forEach(store.dispatch);
  const key = mainStack(store.getState().nav).at(-1)?.key ?? '';
  render(
    <Provider store={store}>
      <Screen route={{key, routeName: 'status', params: {fromPage}}} />
    </Provider>,
  );
  fireEvent.press(screen.getByText('Done'));
  await act(() => jest.advanceTimersByTimeAsync(3000));
  expect(NavUtil.getCurrentNav(store.getState().nav)).toBe(target);
  expect(store.getState().user.NickName).toBe(NickName);
});

test('whatever has succeeded has a message', () => {
  const texts = [...Object.values(FLOW_TYPES), ...Object.values(pages)].map((from) =>
    successText(successMessage(from)),
  );
  expect(texts.filter((text) => text.includes('missing'))).toEqual([]);
});
