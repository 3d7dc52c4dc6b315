import type {Progress} from '../storage/files.types';

export type HotUpdate = {
  /** Says that this script runs, or the client would roll it back. */
  start: () => void;
  /** The update that waits for this phone, if any. Rejects when the service cannot be asked. */
  check: () => Promise<{description: string} | null>;
  /** Downloads the update and installs it for the next start. False: there is none for this phone. */
  install: (onProgress: Progress) => Promise<boolean>;
  /** The label of the update that runs now, if one does. */
  running: () => Promise<string | undefined>;
};
