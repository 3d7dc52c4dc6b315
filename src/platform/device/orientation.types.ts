/** A device that cannot be locked, such as a tablet in split view, stays as it is. */
export type Orientation = {
  lockPortrait(): void;
  lockLandscape(): void;
  unlock(): void;
  /** Returns what ends the subscription. */
  onChange(listener: (isPortrait: boolean) => void): () => void;
};
