import {EventHub} from './eventHub';

test('a screen that leaves does not take away the listener of the one that replaced it', () => {
  const [first, second] = [jest.fn(), jest.fn()];
  const removeFirst = EventHub.addHomeListenner(first);
  const removeSecond = EventHub.addHomeListenner(second);
  removeFirst();
  EventHub.emiteHomeAction(0);
  removeSecond();
  EventHub.emiteHomeAction(1);
  expect([first.mock.calls, second.mock.calls]).toEqual([[], [[0]]]);
});

test('a quick action is parked only while nobody listens', () => {
  EventHub.emitQuickActionListener('Code');
  EventHub.emitQuickActionListener('Scan');
  EventHub.canUseCache = true;
  expect(EventHub.cacheActionData).toBe('Scan');

  const listener = jest.fn();
  EventHub.addQuickActionListener(listener);
  EventHub.emitQuickActionListener('Code');
  expect([EventHub.cacheActionData, EventHub.canUseCache]).toEqual([undefined, false]);

  EventHub.clearQuickActionListener();
  EventHub.emitQuickActionListener('Scan');
  expect(listener.mock.calls).toEqual([['Code']]);
  expect(EventHub.cacheActionData).toBe('Scan');
});

test('both language listeners hear of a change, in order, until they are cleared', () => {
  const heard: string[] = [];
  const thai = {icon: '', title: 'ไทย', key: 'th'} as const;
  EventHub.addLanguageListener1(({key}) => heard.push(`second ${key}`));
  EventHub.addLanguageListener(({key}) => heard.push(`first ${key}`));
  EventHub.emitLanguageListener(thai);
  EventHub.cleanLanguageListener();
  EventHub.emitLanguageListener(thai);
  expect(heard).toEqual(['first th', 'second th']);
});
