import {FormScroller} from './formScroller';

test('a field of the upper half stays in sight, though the lower half had the focus a moment ago', () => {
  jest.useFakeTimers();
  const scrollTo = jest.fn();
  const scroller = new FormScroller();
  scroller.attach({scrollTo, scrollToEnd: jest.fn()});

  scroller.showLower();
  scroller.showUpper();
  jest.runAllTimers();
  scroller.follow(300);
  jest.runAllTimers();
  expect(scrollTo.mock.calls).toEqual([[{y: 0}]]);
});
