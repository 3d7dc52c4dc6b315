import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {THEME_PALETTES} from '@/core/look/palettes';
import {whenSent} from '@/domain/chat/outbox';
import {voice} from '@/platform/media/voice';
import {TalkButton} from './TalkButton';

const record = jest.spyOn(voice, 'record');

function tell(event: string) {
  const finger = {identifier: 0, pageX: 0, pageY: 0};
  fireEvent(screen.getByRole('button'), event, {nativeEvent: {...finger, changedTouches: [finger], touches: []}});
}

beforeEach(() => {
  record.mockClear();
  render(<TalkButton palette={THEME_PALETTES.normal} onStart={() => true} onEnd={jest.fn()} />);
});

test('a microphone that fails at once does not keep the chat connected when the app is put away', async () => {
  record.mockRejectedValue(new Error('No microphone'));
  await act(async () => tell('responderGrant'));
  const leave = jest.fn();
  whenSent(leave);
  expect(record).toHaveBeenCalled();
  expect(leave).toHaveBeenCalled();
});

test('no microphone stays open after a tap, also where a busy phone hears of its beginning and end together', async () => {
  const close = jest.fn().mockResolvedValue(undefined);
  record.mockResolvedValue(close);
  await act(async () => tell('responderGrant'));
  await act(async () => tell('responderRelease'));
  expect(close).toHaveBeenCalledTimes(1);
  await act(async () => {
    tell('responderGrant');
    tell('responderRelease');
  });
  expect(close).toHaveBeenCalledTimes(record.mock.calls.length);
});
