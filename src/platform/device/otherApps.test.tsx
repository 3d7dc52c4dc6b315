import {Linking} from 'react-native';

const {checkApp} = jest.requireActual<typeof import('./otherApps')>('./otherApps');

test('an iPhone says that an app is missing only where it can tell', async () => {
  const canOpen = jest.spyOn(Linking, 'canOpenURL');
  canOpen.mockResolvedValueOnce(true).mockResolvedValueOnce(false);
  expect([await checkApp('reels://'), await checkApp('reels://')]).toEqual([true, false]);
  canOpen.mockRejectedValueOnce(new Error('Add reels to LSApplicationQueriesSchemes in your Info.plist.'));
  expect(await checkApp('reels://')).toBe(true);
});
