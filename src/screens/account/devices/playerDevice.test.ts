import {device} from '@/platform/device/device';
import {deviceInHand, modelAndSystem} from './playerDevice';

test.each([
  [{DeviceModel: 'A20', OSType: 1, OSVersion: '11'}, 'A20 (Android11)'],
  [{DeviceModel: null, OSType: 2}, '(IOS)'],
])('the device %j reads "%s"', (fields, text) => {
  expect(modelAndSystem({Id: 1, ...fields})).toBe(text);
});

test('the device in hand shows its name, or that it has none', () => {
  expect(deviceInHand('ABC').DeviceName).toBe('Test phone');
  jest.replaceProperty(device, 'name', 'Unknown');
  expect(deviceInHand('ABC').DeviceName).toBe('(UNKNOWN)');
});
