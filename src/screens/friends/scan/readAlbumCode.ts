import {permissions} from '@/platform/device/permissions';
import {pickPhoto} from '@/platform/media/pickPhoto';
import {readQrPicture} from '@/platform/media/readQrPicture';

/**
 * The text of the code in a picture that the user chooses: empty when none can be read, undefined when no picture was
 * chosen. Never rejects.
 */
export async function readAlbumCode(): Promise<string | undefined> {
  try {
    const uri = await pickPhoto();
    return uri && (await readQrPicture(uri));
  } catch (error) {
    if (!/permission/i.test(String(error))) return '';
    await permissions.request('photo');
    return undefined;
  }
}
