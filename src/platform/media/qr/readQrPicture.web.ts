import {readQrPixels} from '../../browser/readQrPixels';

export async function QRreader(uri: string): Promise<string> {
  const picture = Object.assign(new Image(), {src: uri});
  await picture.decode();
  return readQrPixels(picture, picture.naturalWidth, picture.naturalHeight);
}
