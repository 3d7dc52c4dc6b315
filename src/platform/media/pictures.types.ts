export type PictureSource = 'camera' | 'album';

/** A picture as the camera or the album hands it over. */
export type Picture = {
  /** An address that holds for this run only. It can be shown, resized and given to `files.part` and `files.copy`. */
  path: string;
  name: string;
  /** In bytes. */
  size?: number;
  /** 0 when the system does not tell. */
  width: number;
  height: number;
  /** Only pictures are asked for, but a file chooser lets the user switch that off. */
  isVideo?: boolean;
};

export type PickOptions = {
  /** How many the user may choose in the album; one unless given. */
  most?: number;
  /** Lets the user choose a square of the picture, where the system can. */
  offersSquare?: boolean;
};

export type Resizing = {
  /** The box that the picture has to fit. It keeps its proportions and never grows. */
  width: number;
  height?: number;
  /** From 0 to 1. */
  quality: number;
  /** Keeps only the centre square. */
  isSquare?: boolean;
};

/** Writes a JPEG and gives its address. Rejects when the file is no picture. */
export type ResizePicture = (path: string, resizing: Resizing) => Promise<string>;
