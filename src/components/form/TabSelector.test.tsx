import {fireEvent, render, screen} from '@testing-library/react-native';
import {TabSelector} from './TabSelector';

test('every press is reported once its title is selected, and a later default moves nothing', () => {
  jest.useFakeTimers();
  const titles = ['Sent', 'Received'];
  const selected = () => screen.getAllByRole('tab').indexOf(screen.getByRole('tab', {selected: true}));
  const reports: number[][] = [];
  const tabs = (defaultIndex: number) => (
    <TabSelector
      theme="normal"
      selArr={titles}
      defaultIndex={defaultIndex}
      callback={(index) => reports.push([index, selected()])}
    />
  );
  render(tabs(1));
  screen.rerender(tabs(0));
  expect([selected(), reports]).toEqual([1, []]);

  for (const name of ['Received', 'Sent']) {
    jest.advanceTimersByTime(1000);
    fireEvent.press(screen.getByRole('tab', {name}));
  }
  screen.rerender(tabs(1));
  expect(reports).toEqual([
    [1, 1],
    [0, 0],
  ]);
});
