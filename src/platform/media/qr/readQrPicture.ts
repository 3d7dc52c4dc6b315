import {scanFromURLAsync} from 'expo-camera';
import {File} from 'expo-file-system';
import {ImageManipulator, SaveFormat} from 'expo-image-manipulator';
import jsQR from 'jsqr';
import {resizePicture} from '../resizePicture';
import {pngPixels} from './pngPixels';

/** A script reads the pixels, so a larger picture would hold a cheap phone up for seconds. */
const LONGEST_SIDE = 800;

/** The text of the QR code in a picture, or the empty text. Rejects when the file is no picture. */
export const QRreader = (uri: string): Promise<string> =>
  scanFromURLAsync(uri, ['qr']).then(
    ([code]) => code?.data ?? '',
    // The system's reader refuses pictures on Android phones without its maker's app store.
    () => readPixels(uri),
  );

async function readPixels(uri: string) {
  const small = await resizePicture(uri, {width: LONGEST_SIDE, height: LONGEST_SIDE, quality: 1});
  const picture = await ImageManipulator.manipulate(small).renderAsync();
  const {uri: png} = await picture.saveAsync({format: SaveFormat.PNG});
  const {data, width, height} = pngPixels(await new File(png).bytes());
  return jsQR(data, width, height)?.data ?? '';
}
