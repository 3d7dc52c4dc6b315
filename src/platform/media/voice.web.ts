import type {Voice} from './voice.types';

/** Phones play the first. Not every browser can write it; players know a format by its content. */
const FORMATS = ['audio/mp4;codecs=mp4a.40.2', 'audio/mp4', 'audio/webm'];

export const voice: Voice = {
  async record() {
    const mimeType = FORMATS.find((format) => MediaRecorder.isTypeSupported(format));
    const stream = await navigator.mediaDevices.getUserMedia({audio: {channelCount: 1}});
    const closeMicrophone = () => stream.getTracks().forEach((track) => track.stop());
    try {
      const recorder = new MediaRecorder(stream, {mimeType, audioBitsPerSecond: 16_000});
      const recorded = new Promise<Blob>((resolve) => (recorder.ondataavailable = ({data}) => resolve(data)));
      recorder.start();
      return async () => {
        recorder.stop();
        closeMicrophone();
        const recording = await recorded;
        return recording.size ? URL.createObjectURL(recording) : undefined;
      };
    } catch (error) {
      closeMicrophone();
      throw error;
    }
  },

  play(address, ended) {
    const audio = new Audio(address);
    let isOver = false;
    const end = (hasFailed: boolean) => {
      if (!isOver) ended(hasFailed);
      isOver = true;
    };
    audio.onended = () => end(false);
    audio.onerror = () => end(true);
    audio.play().catch(() => end(true));
    return () => {
      isOver = true;
      audio.pause();
    };
  },
};
