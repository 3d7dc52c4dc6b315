import {DEVICE_EVENTS, emitDeviceEvent, onDeviceEvent} from './deviceEvents';

test('every listener hears its own event until it is removed', () => {
  const heard: string[] = [];
  const stopFirst = onDeviceEvent(DEVICE_EVENTS.BANK_LIST_REFRESH, () => heard.push('first'));
  onDeviceEvent(DEVICE_EVENTS.BANK_LIST_REFRESH, () => heard.push('second'));

  emitDeviceEvent(DEVICE_EVENTS.GAMES_ALL);
  emitDeviceEvent(DEVICE_EVENTS.BANK_LIST_REFRESH);
  stopFirst();
  emitDeviceEvent(DEVICE_EVENTS.BANK_LIST_REFRESH);

  expect(heard).toEqual(['first', 'second', 'second']);
});
