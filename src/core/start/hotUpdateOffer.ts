import type {Device} from '@/platform/device/device.types';

/** On iOS a description begins with this many characters of the version that the update is made for. */
const VERSION_PREFIX_LENGTH = 9;

const dotless = (version: string) => version.replaceAll('.', '');

/** An update's description is its version. The platform numbers its releases so that they compare as texts. */
export function offersHotUpdate(os: Device['os'], description: string, version: string) {
  const isNewer = dotless(description) > dotless(version);
  if (os === 'android') return isNewer || description === '';
  return (
    isNewer &&
    description.length >= VERSION_PREFIX_LENGTH &&
    version.includes(description.slice(0, VERSION_PREFIX_LENGTH))
  );
}
