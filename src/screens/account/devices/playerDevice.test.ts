import {modelAndSystem} from './playerDevice';

test.each([
  [{DeviceModel: 'A20', OSType: 1, OSVersion: '11'}, 'A20 (Android11)'],
  [{DeviceModel: null, OSType: 2}, '(IOS)'],
])('the device %j reads "%s"', (fields, text) => {
  expect(modelAndSystem({Id: 1, ...fields})).toBe(text);
});
