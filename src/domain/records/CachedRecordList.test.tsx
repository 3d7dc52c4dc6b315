import {act, render, screen} from '@testing-library/react-native';
import {Provider} from 'react-redux';
import {Text} from '@/core/look/Text';
import {sendRequest} from '@/core/network/sendRequest';
import {makeStore} from '@/core/store/storeForTests';
import {CachedRecordList} from './CachedRecordList';
import {PULL_TYPE, type Numbered, type Pull} from './recordPaging';

jest.mock('@/core/network/sendRequest');
jest.useFakeTimers();

test('a list that could not be read comes by itself, and rests though its older records cannot be had', async () => {
  const kept: Numbered[] = [];
  const asked: Pull[] = [];
  jest.mocked(sendRequest).mockImplementation(async ({body}) => {
    const pull = JSON.parse(body as string) as Pull;
    const isFound = asked.push(pull) > 1 && pull.PullType === PULL_TYPE.newer;
    return {
      kind: 'envelope',
      envelope: isFound ? {Status: 'S100', Data: {total: 30, rows: [{Id: 9}]}} : {Status: 'E106'},
    };
  });
  const shelf = {
    key: 'month',
    newestId: () => 0,
    update: () => {},
    save: (records: readonly Numbered[]) => void kept.splice(0, 1, ...records),
    page: ({row}: {row: number}) => ({total: 0, rows: row === 1 ? kept : []}),
  };
  render(
    <Provider store={makeStore({user: {Token: 'token', Code: '1'}})}>
      <CachedRecordList
        id="records"
        theme="normal"
        source={{api: '/Records', shelf, fields: (pull) => pull}}
        renderItem={({item}) => <Text>{item.Id}</Text>}
      />
    </Provider>,
  );
  for (let second = 0; second < 10; second++) await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(screen.getByText('9')).toBeTruthy();
  expect(asked.map(({PullType}) => PullType)).toEqual([PULL_TYPE.newer, PULL_TYPE.newer, PULL_TYPE.older]);
});
