import {device} from '@/platform/device/device';
import {deviceHardware} from './deviceHardware';

const UNREAD = {TotalMemory: 0, IsTablet: false, Brand: 'Unknown'};

test.each([
  ['Acme', 4096, {TotalMemory: 4096, IsTablet: true, Brand: 'Acme'}],
  ['Unknown', 4096, UNREAD],
  ['Acme', 0, UNREAD],
])('a tablet of the brand %s with a memory of %d is told as %j', (brand, totalMemory, told) => {
  Object.assign(device, {brand, totalMemory, isTablet: true});
  expect(deviceHardware()).toEqual(told);
});
