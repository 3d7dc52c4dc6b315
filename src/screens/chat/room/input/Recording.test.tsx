import {whenSent} from '@/domain/chat/outbox';
import {voice} from '@/platform/media/voice';
import {Recording} from './Recording';

test('a microphone that fails at once does not keep the chat connected when the app is put away', async () => {
  jest.spyOn(voice, 'record').mockRejectedValue(new Error('No microphone'));
  await new Promise<void>((failed) => void new Recording(failed));
  const leave = jest.fn();
  whenSent(leave);
  expect(leave).toHaveBeenCalled();
});
