import {startActivityAsync} from 'expo-intent-launcher';
import {isInFront, onAppStateChange} from './appState';

jest.mock('expo-file-system', () => ({File: jest.fn(() => ({contentUri: 'content://update'}))}));
jest.mock('expo-intent-launcher', () => ({startActivityAsync: jest.fn(async () => {})}));

const {openAppPackage} = jest.requireActual<typeof import('./appPackage')>('./appPackage');

test('a package that arrives while the app is away is installed when the user comes back', async () => {
  jest.mocked(isInFront).mockReturnValue(false);
  const installation = openAppPackage('update.apk');
  expect(startActivityAsync).not.toHaveBeenCalled();
  jest.mocked(onAppStateChange).mock.lastCall?.[0](true);
  await installation;
  expect(startActivityAsync).toHaveBeenCalledTimes(1);
});
