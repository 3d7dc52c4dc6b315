import {device} from '@/platform/device/device';

const UNREAD_HARDWARE = {TotalMemory: 0, IsTablet: false, Brand: 'Unknown'};

/** The platform is told all three, or none. */
export function deviceHardware() {
  const {totalMemory: TotalMemory, isTablet: IsTablet, brand: Brand} = device;
  return TotalMemory && Brand !== UNREAD_HARDWARE.Brand ? {TotalMemory, IsTablet, Brand} : UNREAD_HARDWARE;
}
