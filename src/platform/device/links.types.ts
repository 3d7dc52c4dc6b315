export type Links = {
  /** Hands the address to the system browser or to the app that takes it. Rejects when nothing opened. */
  open: (address: string) => Promise<void>;
  canOpen: (address: string) => Promise<boolean>;
  /** Tells of the address that launched the app and of every later one. Returns what ends the subscription. */
  onAddress: (listener: (address: string) => void) => () => void;
  /** The newest address has had its effect. Else a phone tells it again when the app has started itself anew. */
  carriedOut: () => void;
};
