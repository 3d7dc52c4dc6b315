/** A photo at its full size would hold the page up for seconds. */
const LONGEST_SIDE = 1280;

/** For the browser, which has no reader of its own everywhere. The empty text when the picture holds no code. */
export async function readQrPixels(picture: CanvasImageSource, fullWidth: number, fullHeight: number) {
  const {default: jsQR} = await import('jsqr');
  const scale = Math.min(1, LONGEST_SIDE / Math.max(fullWidth, fullHeight));
  const width = Math.ceil(fullWidth * scale);
  const height = Math.ceil(fullHeight * scale);
  const canvas = Object.assign(document.createElement('canvas'), {width, height});
  const context = canvas.getContext('2d', {willReadFrequently: true});
  if (!context) return '';
  // What is transparent would read as black.
  context.fillStyle = 'white';
  context.fillRect(0, 0, width, height);
  context.drawImage(picture, 0, 0, width, height);
  return jsQR(context.getImageData(0, 0, width, height).data, width, height)?.data ?? '';
}
