import {render, screen} from '@testing-library/react-native';
import {ChatListCell} from './ChatListCell';

test.each([
  [100, false, '99+'],
  [99, false, '99'],
  [0, false, undefined],
  [5, true, undefined],
])('%i unread messages, as a dot: %s, show the count %s', (unReadNum, isPoint, count) => {
  render(<ChatListCell theme="kestov" title="Ann" unReadNum={unReadNum} isPoint={isPoint} />);
  expect(screen.queryByText(/^\d+\+?$/)?.children[0]).toBe(count);
});
