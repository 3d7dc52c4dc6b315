import type {Resizing} from './pictures.types';

type Size = {width: number; height: number};

/** The part of a picture that is kept, and the size that it gets. */
export function pictureFit(whole: Size, {width, height = Infinity, isSquare}: Resizing) {
  const side = Math.min(whole.width, whole.height);
  const kept = isSquare ? {width: side, height: side} : {width: whole.width, height: whole.height};
  const scale = Math.min(1, width / kept.width, height / kept.height);
  const scaled = (length: number) => Math.max(1, Math.round(length * scale));
  return {
    crop: {
      ...kept,
      originX: Math.floor((whole.width - kept.width) / 2),
      originY: Math.floor((whole.height - kept.height) / 2),
    },
    size: {width: scaled(kept.width), height: scaled(kept.height)},
  };
}
