import {render} from '@testing-library/react-native';

const {QrCamera} = jest.requireActual<typeof import('./QrCamera')>('./QrCamera');

const mockSteps: string[] = [];

jest.mock('expo-camera', () => {
  const {useImperativeHandle} = jest.requireActual<typeof import('react')>('react');
  const step = (name: string) => () => Promise.resolve(mockSteps.push(name));
  return {
    CameraView({ref}: {ref: React.Ref<object>}) {
      useImperativeHandle(ref, () => ({pausePreview: step('pause'), resumePreview: step('resume')}));
      return null;
    },
  };
});

test('a paused camera goes on when the scanner does', () => {
  const camera = (isPaused: boolean) => <QrCamera isPaused={isPaused} onRead={jest.fn()} />;
  const {rerender} = render(camera(false));
  rerender(camera(true));
  rerender(camera(false));
  expect(mockSteps).toEqual(['pause', 'resume']);
});
