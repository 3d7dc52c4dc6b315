import {AppStorage} from '@/core/storage/appStorage';
import {SavedAccountSearch} from './savedAccountSearch';

test('only the text at a pause is looked up, and a search that was called off stays unanswered', async () => {
  jest.useFakeTimers();
  const lookUp = jest
    .spyOn(AppStorage, 'getLoginAccounts')
    .mockImplementation(() => new Promise((resolve) => setTimeout(() => resolve([]), 50)));
  const show = jest.fn();
  const search = new SavedAccountSearch(show);

  search.start('a');
  await jest.advanceTimersByTimeAsync(199);
  search.start('al');
  await jest.advanceTimersByTimeAsync(250);
  expect(show).toHaveBeenCalledTimes(1);

  search.start('ali');
  await jest.advanceTimersByTimeAsync(220);
  search.cancel();
  await jest.runAllTimersAsync();
  expect(lookUp.mock.calls).toEqual([['al'], ['ali']]);
  expect(show).toHaveBeenCalledTimes(1);
});
