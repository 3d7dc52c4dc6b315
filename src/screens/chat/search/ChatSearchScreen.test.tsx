import {fireEvent, screen} from '@testing-library/react-native';
import {openRoute, press, wait} from '@/core/navigation/routeForTests';
import {ChatSearchScreen} from './ChatSearchScreen';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

async function search(words: string) {
  fireEvent.changeText(screen.getByPlaceholderText('搜索'), words);
  await wait();
}

test('filters, cards and hits take turns, and any sign can be searched for', async () => {
  const {top} = openRoute('chatSearch', ChatSearchScreen, {});
  await press('交易');
  expect(screen.getAllByText('MYR 256.03')).toHaveLength(3);

  await search('(a');
  expect([screen.queryByText('MYR 256.03'), screen.getAllByText('(a').length]).toEqual([null, 2]);

  await search('');
  await press('日期');
  expect(top()).toMatchObject({routeName: 'chatSearchDate'});
});
