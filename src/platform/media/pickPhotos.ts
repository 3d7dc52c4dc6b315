import {
  launchCameraAsync,
  launchImageLibraryAsync,
  UIImagePickerPreferredAssetRepresentationMode,
  type ImagePickerOptions,
} from 'expo-image-picker';
import type {PickOptions, Picture, PictureSource} from './pictures.types';

/** The browser's picker fails on a file that is neither picture nor video. To the app that is one more wrong kind. */
const OTHER_FILE: Picture = {path: '', name: '', width: 0, height: 0, isVideo: true};
const isOtherFile = (error: unknown) => error instanceof Error && error.message.startsWith('Unsupported file type');

/** Opens the camera or the album. Gives none when the user cancels, and rejects when the picker fails. */
export async function pickPhotos(source: PictureSource, options: PickOptions = {}): Promise<Picture[]> {
  const {most = 1, offersSquare} = options;
  const settings: ImagePickerOptions = {
    // No `quality`, for which the picker would decode each picture whole.
    mediaTypes: 'images',
    // An iPhone would hand over HEIC, which the platform's staff and other phones may not be able to open.
    preferredAssetRepresentationMode: UIImagePickerPreferredAssetRepresentationMode.Compatible,
    ...(most > 1 && {allowsMultipleSelection: true, selectionLimit: most, orderedSelection: true}),
    ...(offersSquare && {allowsEditing: true, aspect: [1, 1]}),
  };
  const launch = source === 'camera' ? launchCameraAsync : launchImageLibraryAsync;
  const result = await launch(settings).catch((error: unknown) => {
    if (!isOtherFile(error)) throw error;
  });
  if (!result) return [OTHER_FILE];
  return (result.assets ?? []).slice(0, most).map(({uri, fileName, fileSize, width, height, type}) => ({
    path: uri,
    name: fileName || uri.slice(uri.lastIndexOf('/') + 1),
    size: fileSize,
    width,
    height,
    isVideo: type === 'video',
  }));
}
