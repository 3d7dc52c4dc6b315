import {pictureFit} from './pictureFit';
import type {ResizePicture} from './pictures.types';

export const resizePicture: ResizePicture = async (path, resizing) => {
  const picture = Object.assign(new Image(), {src: path});
  await picture.decode();
  const {crop, size} = pictureFit({width: picture.naturalWidth, height: picture.naturalHeight}, resizing);
  const canvas = Object.assign(document.createElement('canvas'), size);
  const pen = canvas.getContext('2d');
  if (!pen) throw new Error('The browser cannot draw pictures');
  // What is transparent would turn black in a JPEG.
  pen.fillStyle = '#FFFFFF';
  pen.fillRect(0, 0, size.width, size.height);
  pen.imageSmoothingQuality = 'high';
  pen.drawImage(picture, crop.originX, crop.originY, crop.width, crop.height, 0, 0, size.width, size.height);
  const jpeg = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/jpeg', resizing.quality));
  if (!jpeg) throw new Error('The picture cannot be written');
  return URL.createObjectURL(jpeg);
};
