import {withPermission, type GatedScreen} from '@/components/permissions/permissionGate';
import {TIME_TO_READ, Toast} from '@/core/overlay/Toast';
import {ownText} from '@/i18n';
import {pickPhotos} from '@/platform/media/pickPhotos';
import type {PickOptions, Picture, PictureSource} from '@/platform/media/pictures.types';
import {resizePicture} from '@/platform/media/resizePicture';
import {reportError} from '@/platform/services/crashReports';

const GATES = {
  camera: ['camera', {refused: 'error.Auth_Voucher_Tip1'}],
  album: ['photo', {refused: 'error.Auth_Voucher_Tip3'}],
} as const;

const AVATAR = {width: 400, quality: 0.8, isSquare: true};
const SAMPLE = {width: 100, quality: 0.5};

/** Runs the step once the app may use the camera or the album. */
export function withPictureSource(screen: GatedScreen, source: PictureSource, step: () => void) {
  const [permission, texts] = GATES[source];
  void withPermission(screen, permission, texts, step);
}

/**
 * A failure is told and counts as no choice. The album fails when it can't fetch a picture that lies in the cloud, the
 * camera of an Android before 10 when the app may not use the storage.
 */
export const choosePictures = (source: PictureSource, options?: PickOptions): Promise<Picture[]> =>
  pickPhotos(source, options).catch((error: unknown) => {
    reportError(error);
    Toast.showError({title: ownText(source === 'camera' ? 'allowCamera' : 'pictureUnread'), time: TIME_TO_READ});
    return [];
  });

/** A name proves nothing. Where the picker could not measure a file, it counts only if it can be drawn. */
export const isPicture = async ({isVideo, width, path}: Picture) =>
  !isVideo && (width > 0 || Boolean(await resizePicture(path, SAMPLE).catch(() => undefined)));

/** A square of 400 points from the album. Nothing when the user cancels; rejects when the file is no picture. */
export async function chooseAvatar(): Promise<Pick<Picture, 'path'> | undefined> {
  const [picture] = await choosePictures('album', {offersSquare: true});
  if (picture?.isVideo) throw new Error('The file is no picture');
  return picture && {path: await resizePicture(picture.path, AVATAR)};
}
