import {ImageManipulator, SaveFormat} from 'expo-image-manipulator';
import {pictureFit} from './pictureFit';
import type {ResizePicture, Resizing} from './pictures.types';

/** Decoded whole, a photo of 50 megapixels would take 200 MB. A square needs more, for what is cut off at its sides. */
const bounds = ({width, height, isSquare}: Resizing) => ({
  maxWidth: Math.ceil(isSquare ? 4 * width : width),
  maxHeight: height && Math.ceil(height),
});

export const resizePicture: ResizePicture = async (path, resizing) => {
  const context = ImageManipulator.manipulate(path, bounds(resizing));
  // A decoded photo takes megabytes, which must not wait for the garbage collector.
  const held: {release(): void}[] = [context];
  try {
    const whole = await context.renderAsync();
    held.push(whole);
    const {crop, size} = pictureFit(whole, resizing);
    const resized = await context.crop(crop).resize(size).renderAsync();
    held.push(resized);
    return (await resized.saveAsync({format: SaveFormat.JPEG, compress: resizing.quality})).uri;
  } finally {
    held.forEach((each) => each.release());
  }
};
