import {Image} from 'expo-image';

/** Phones keep a picture by its address, that of a file too: a file that was replaced would go on showing as it was. */
export async function clearPictureCache() {
  await Promise.all([Image.clearDiskCache(), Image.clearMemoryCache()]);
}
