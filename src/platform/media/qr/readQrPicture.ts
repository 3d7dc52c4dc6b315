import {scanFromURLAsync} from 'expo-camera';

/** The text of the QR code in a picture, or the empty text. Rejects when the file is no picture. */
export const readQrPicture = async (uri: string): Promise<string> =>
  (await scanFromURLAsync(uri, ['qr']))[0]?.data ?? '';
