export type Album = {
  /** Puts a picture of `files` into the photo album; the file may go afterwards. Rejects when the album refuses it. */
  save: (path: string) => Promise<void>;
};
