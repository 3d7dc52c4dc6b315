import {fireEvent, render, screen} from '@testing-library/react-native';

const {Animation} = jest.requireActual<typeof import('./Animation')>('./Animation');

jest.mock('lottie-react-native', () => 'LottieView');

test('an animation ends once it has played, and not where an iPhone starts it a second time', () => {
  const onEnd = jest.fn();
  render(
    <Animation
      source={{v: '5', fr: 30, ip: 0, op: 60, w: 10, h: 10, assets: [], layers: []}}
      size={10}
      onEnd={onEnd}
    />,
  );
  const finish = (isCancelled: boolean) => fireEvent(screen.root, 'animationFinish', isCancelled);
  finish(true);
  expect(onEnd).not.toHaveBeenCalled();
  finish(false);
  expect(onEnd).toHaveBeenCalledTimes(1);
});
