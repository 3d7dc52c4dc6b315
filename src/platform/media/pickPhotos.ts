import {launchCameraAsync, launchImageLibraryAsync, type ImagePickerOptions} from 'expo-image-picker';
import type {PickOptions, Picture, PictureSource} from './pictures.types';

/** Opens the camera or the album. Gives none when the user cancels, and rejects when the picker fails. */
export async function pickPhotos(source: PictureSource, options: PickOptions = {}): Promise<Picture[]> {
  const {most = 1, quality, offersSquare} = options;
  const settings: ImagePickerOptions = {
    mediaTypes: 'images',
    quality,
    ...(most > 1 && {allowsMultipleSelection: true, selectionLimit: most, orderedSelection: true}),
    ...(offersSquare && {allowsEditing: true, aspect: [1, 1]}),
  };
  const {assets} = await (source === 'camera' ? launchCameraAsync : launchImageLibraryAsync)(settings);
  return (assets ?? []).slice(0, most).map(({uri, fileName, fileSize, width, height, type}) => ({
    path: uri,
    name: fileName || uri.slice(uri.lastIndexOf('/') + 1),
    size: fileSize,
    width,
    height,
    isVideo: type === 'video',
  }));
}
