import {ImageManipulator, SaveFormat} from 'expo-image-manipulator';
import {pictureFit} from './pictureFit';
import type {ResizePicture} from './pictures.types';

export const resizePicture: ResizePicture = async (path, resizing) => {
  const context = ImageManipulator.manipulate(path);
  // A decoded photo takes tens of megabytes, which must not wait for the garbage collector.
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
