import type {BrowserContext, Page} from 'playwright-core';
import {toBuffer, toDataURL} from 'qrcode';
import {press} from './watch';

declare global {
  interface Window {
    /** What the pretended camera is pointed at. */
    inSight?: HTMLImageElement;
    cameraStreams?: MediaStream[];
  }
}

const SIDE = 480;

const installCamera = (phone: BrowserContext) =>
  phone.addInitScript((side) => {
    navigator.mediaDevices.getUserMedia = async () => {
      const canvas = Object.assign(document.createElement('canvas'), {width: side, height: side});
      const context = canvas.getContext('2d');
      setInterval(() => {
        context?.fillRect(0, 0, side, side);
        if (window.inSight) context?.drawImage(window.inSight, 0, 0, side, side);
      }, 100);
      const stream = canvas.captureStream();
      (window.cameraStreams ??= []).push(stream);
      return stream;
    };
  }, SIDE);

/** Options for a phone whose camera may be used, and sees what `pointCameraAt` says. */
export const WITH_CAMERA = {permissions: ['camera'], prepare: installCamera};

/** Options for a computer that has no camera at all. */
export const WITHOUT_CAMERA = {
  prepare: (phone: BrowserContext) =>
    phone.addInitScript(() => {
      navigator.mediaDevices.getUserMedia = () => Promise.reject(new DOMException('No camera', 'NotFoundError'));
      navigator.permissions.query = () => Promise.reject(new TypeError('Unknown permission'));
    }),
};

/** Holds a QR code with this text before the camera, until the next call. */
export async function pointCameraAt(page: Page, text: string) {
  await page.evaluate(
    async (src) => {
      const picture = Object.assign(new Image(), {src});
      await picture.decode();
      window.inSight = picture;
    },
    await toDataURL(text, {width: SIDE}),
  );
}

export const cameraIsOff = (page: Page) =>
  page.waitForFunction(() => window.cameraStreams?.every((stream) => !stream.active));

export const qrPicture = (text: string) => toBuffer(text, {width: SIDE});

/** Presses a scanner's album button and chooses this file. */
export async function chooseFromAlbum(page: Page, buffer: Buffer) {
  const [chooser] = await Promise.all([
    page.waitForEvent('filechooser'),
    press(page.getByRole('button', {name: 'Album'})),
  ]);
  await chooser.setFiles({name: 'code.png', mimeType: 'image/png', buffer});
}
