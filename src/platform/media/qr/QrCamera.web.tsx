import {useEffect, useEffectEvent, useRef} from 'react';
import {readQrPixels} from '../../browser/readQrPixels';
import type {QrCameraProps} from './QrCamera.types';

const READ_EVERY_MS = 300;

const stop = (stream: MediaStream) => stream.getTracks().forEach((track) => track.stop());

/** Undefined without a camera, without the right to use it, and on a page that is not served securely. */
async function openCamera() {
  try {
    return await navigator.mediaDevices.getUserMedia({video: {facingMode: 'environment'}});
  } catch {
    return undefined;
  }
}

export function QrCamera({onRead, isPaused}: QrCameraProps) {
  const video = useRef<HTMLVideoElement>(null);

  useEffect(() => {
    const opening = openCamera();
    void opening.then((stream) => {
      if (stream && video.current) video.current.srcObject = stream;
    });
    return () => void opening.then((stream) => stream && stop(stream));
  }, []);

  const read = useEffectEvent(async () => {
    const picture = video.current;
    if (!picture?.videoWidth || document.hidden) return;
    const text = await readQrPixels(picture, picture.videoWidth, picture.videoHeight);
    if (text && video.current) onRead(text);
  });

  useEffect(() => {
    if (isPaused) return video.current?.pause();
    // It is refused only when the next pause or the end of the stream overtakes it.
    if (video.current?.srcObject) video.current.play().catch(() => {});
    const timer = setInterval(() => void read(), READ_EVERY_MS);
    return () => clearInterval(timer);
  }, [isPaused]);

  return <video ref={video} autoPlay playsInline muted aria-hidden style={FILL} />;
}

const FILL = {position: 'absolute', width: '100%', height: '100%', objectFit: 'cover'} as const;
