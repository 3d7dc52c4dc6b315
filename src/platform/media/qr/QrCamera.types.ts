export type QrCameraProps = {
  /** Told again and again while a code is in sight. */
  onRead: (text: string) => void;
  /** Freezes the picture and ends the reading. */
  isPaused: boolean;
};
