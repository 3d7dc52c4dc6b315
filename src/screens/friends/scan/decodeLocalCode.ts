import {permissions} from '@/platform/device/permissions';
import type {Permission} from '@/platform/device/permissions.types';
import {pickPhotos} from '@/platform/media/pickPhotos';
import {QRreader} from '@/platform/media/qr/readQrPicture';

/**
 * The text of the code in a picture that the user chooses: empty when none can be read, undefined when no picture was
 * chosen. Never rejects. `permission` is asked for when the album misses one.
 */
export async function decodeLocalCode(permission: Permission): Promise<string | undefined> {
  try {
    const [picture] = await pickPhotos('album');
    return picture && (await QRreader(picture.path));
  } catch (error) {
    if (!/permission/i.test(String(error))) return '';
    await permissions.request(permission);
    return undefined;
  }
}
