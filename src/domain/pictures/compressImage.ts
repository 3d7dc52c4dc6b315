import {DeviceInfo} from '@/core/basics/deviceInfo';
import type {Picture} from '@/platform/media/pictures.types';
import {resizePicture} from '@/platform/media/resizePicture';
import {reportError} from '@/platform/services/crashReports';
import {files} from '@/platform/storage/files';

const MEGABYTE = 1_048_576;
const UPLOAD_LIMIT_MB = 1;
/** A picture that cannot get smaller in points has to lose more of its quality. */
const UNSCALED_QUALITY = 0.8;

type Image = Pick<Picture, 'path' | 'size'> & Partial<Pick<Picture, 'width' | 'height'>>;

/** The longest that the side of an uploaded picture need be. */
export const widestUpload = () => 3 * DeviceInfo.deviceWidth;

/** The path of a JPEG of about `limit` megabytes; the image's own when it is small enough or cannot be converted. */
export async function compressImageByQuality({path, size, width, height}: Image, limit: number): Promise<string> {
  if (!size || size <= limit * MEGABYTE) return path;
  const quality = Math.floor((100 * limit * MEGABYTE) / size) / 100;
  const box = widestUpload();
  const resizing =
    width && height
      ? {width: box, quality: width > box ? quality : quality * UNSCALED_QUALITY}
      : {width: box, height: box, quality};
  return (await resizePicture(path, resizing).catch(reportError)) || path;
}

/** A file as the `files` field of the platform's forms, which all declare this type. Rejects when the file is gone. */
export const uploadPart = (path: string, name: string) =>
  // A phone would send "proof 1.jpg" as "proof%201.jpg".
  files.part(path, {name: name.replace(/[^\w.-]+/g, '_'), type: 'multipart/form-data'});

/** Like `uploadPart`, for a picture that is first reduced to a megabyte. */
export const picturePart = async (image: Image, name: string) =>
  uploadPart(await compressImageByQuality(image, UPLOAD_LIMIT_MB), name);
