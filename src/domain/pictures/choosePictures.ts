import {withPermission, type GatedScreen} from '@/components/permissions/permissionGate';
import {permissions} from '@/platform/device/permissions';
import {pickPhotos} from '@/platform/media/pickPhotos';
import type {PickOptions, Picture, PictureSource} from '@/platform/media/pictures.types';
import {resizePicture} from '@/platform/media/resizePicture';

const GATES = {
  camera: ['camera', {refused: 'error.Auth_Voucher_Tip1'}],
  album: ['photo', {refused: 'error.Auth_Voucher_Tip3'}],
} as const;

const AVATAR = {width: 400, quality: 0.8, isSquare: true};

/** Runs the step once the app may use the camera or the album. */
export function withPictureSource(screen: GatedScreen, source: PictureSource, step: () => void) {
  const [permission, texts] = GATES[source];
  void withPermission(screen, permission, texts, step);
}

/** A picker that fails has said why itself, or has been sent away: both count as no choice. */
export const choosePictures = (source: PictureSource, options?: PickOptions): Promise<Picture[]> =>
  pickPhotos(source, options).catch(() => []);

/** A square of 400 points from the album. Nothing when the user refuses or cancels; rejects when it is no picture. */
export async function chooseAvatar(): Promise<Pick<Picture, 'path'> | undefined> {
  const isAllowed =
    (await permissions.check('photo')) === 'authorized' || (await permissions.request('photo')) === 'authorized';
  const [picture] = isAllowed ? await choosePictures('album', {offersSquare: true}) : [];
  if (picture?.isVideo) throw new Error('The file is no picture');
  return picture && {path: await resizePicture(picture.path, AVATAR)};
}
